import { observer } from 'mobx-react-lite';
import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import {
  FlatList,
  Keyboard,
  Platform,
  StyleSheet,
  Text,
  TextInput,
  View,
  type NativeSyntheticEvent,
  type TextInputKeyPressEventData,
} from 'react-native';
import type { ThreadMessage } from '@/api/routes/liveEvents';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { ItemViewAttached } from '@/features/comments/components/ItemViewAttached';
import { useTopic } from '@/features/items/components/attach/useTopic';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { isComposing } from '@/platform/composing';
import { focusField } from '@/platform/focusField';
import { KeepFocus } from '@/platform/KeepFocus';
import { linkFinder } from '@/platform/linkFinder';
import { session } from '@/session/session';
import { useDraft } from '@/session/useDraft';
import { Glyph } from '@/ui/icons/Glyph';
import { Avatar } from '@/ui/kit/Avatar';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { ChatMessage } from './ChatMessage';

export interface ChattyInput {
  focus(): void;
}

interface Props {
  onChatBoxFocus(isFocused: boolean): void;
  ref?: Ref<ChattyInput>;
}

const MAX_LENGTH = 2000;
const SENDING_TEXT_DELAY_MS = 1000;
/** Delay before refocusing the field after selecting an item, because phones hide the keyboard as the picker closes. */
const REFOCUS_DELAY_MS = 400;
/** Height of the field with one line of text. */
const MIN_HEIGHT = 38;
const MAX_HEIGHT = 98;
const clampHeight = (height: number) => Math.min(MAX_HEIGHT, Math.max(MIN_HEIGHT, Math.ceil(height)));
const renderMessage = ({ item }: { item: ThreadMessage }) => (
  <ErrorBoundary of={item}>
    <ChatMessage message={item} />
  </ErrorBoundary>
);

/** On phones, keeps earlier messages in place while the user reads them. Browsers do this on their own. */
const KEEP_POSITION = { minIndexForVisible: 0, autoscrollToTopThreshold: 50 };

/** A separate component, so that new messages don't re-render the field. */
const Messages = observer(function Messages({ ref }: { ref: Ref<FlatList> }) {
  const { chat } = useStores().liveEventStore;
  return (
    <FlatList
      ref={ref}
      inverted
      maintainVisibleContentPosition={KEEP_POSITION}
      role="log"
      aria-label="Chat"
      data={chat.shownMessages}
      keyExtractor={({ _id }) => _id}
      renderItem={renderMessage}
      ItemSeparatorComponent={Separator}
      // Render only a few messages at a time, because a full room receives several a second.
      windowSize={5}
      initialNumToRender={10}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
    />
  );
});

/** Replaces the first link in a listener's message with a note, because only hosts and speakers may send links. */
function withoutLink(text: string) {
  const link = linkFinder.find(text).find(({ type }) => type === 'url');
  return link ? text.replace(link.text, 'URL REMOVED FROM CHAT') : text;
}

export const TooChattyBox = observer(function TooChattyBox({ onChatBoxFocus, ref }: Props) {
  const { current, chat } = useStores().liveEventStore;
  const { Colors, TextStyles } = useTheme().Theme;
  const { clubEvent, club, isInWaitingRoom, role } = current;
  const { text, setText } = useDraft(`live ${clubEvent?._id ?? ''}`);
  const topic = useTopic();
  const [isActive, setActive] = useState(false);
  const [problem, setProblem] = useState('');
  const [height, setHeight] = useState(MIN_HEIGHT);
  const isSending = useRef(false);
  /**
   * The next message. It is sent once the server has stored the attached item. Without `text`, the text in the field is
   * sent.
   */
  const [due, setDue] = useState<{ text?: string }>();
  const next = useRef('');
  const [isSlow, setSlow] = useState(false);
  const input = useRef<TextInput>(null);
  const messages = useRef<FlatList>(null);
  useImperativeHandle(ref, () => ({ focus: () => focusField(input.current) }));

  const focus = (isFocused: boolean) => {
    setActive(isFocused);
    onChatBoxFocus(isFocused);
  };
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const attach = () =>
    push('ItemSelection', {
      category: club?.category,
      forChat: true,
      title: 'Attach Item',
      onItemSelectionFinished([first]) {
        if (!first) return;
        topic.choose(first);
        timer.current = setTimeout(() => focusField(input.current), REFOCUS_DELAY_MS);
      },
    });
  /** Clears the sent message, but keeps text and items that the user has added since. */
  const clearSent = useStable((sent: string, item?: Item) => {
    setText(text.replace(sent, '').trimStart());
    if (item === topic.item) topic.remove();
  });
  const submit = useStable(async (given?: string) => {
    const typed = given ?? text.trim();
    const { item } = topic;
    const itemInfoId = item?.itemInfoId;
    if (isSending.current) return void (next.current = typed);
    if (topic.isBusy) return setDue({});
    if (!typed && !itemInfoId) return;
    const message = role === 'member' ? withoutLink(typed) : typed;
    isSending.current = true;
    setProblem('');
    const waiting = setTimeout(() => setSlow(true), SENDING_TEXT_DELAY_MS);
    const sent = await chat.sendChatMessage(message, itemInfoId);
    clearTimeout(waiting);
    setSlow(false);
    isSending.current = false;
    const rest = next.current.replace(typed, '').trim();
    next.current = '';
    if (!sent) return setProblem('Your message could not be sent. Please try again.');
    track('Sent Chat Message', { inputMessage: message, itemInfoId });
    clearSent(typed, item);
    messages.current?.scrollToOffset({ offset: 0, animated: false });
    if (rest) setDue({ text: rest });
  });
  useEffect(() => {
    if (!due || topic.isBusy) return;
    setDue(undefined);
    if (due.text || topic.item) void submit(due.text);
  }, [due, topic.isBusy, topic.item, submit]);

  /** In browsers, Enter sends the message and leaves the focus in the field. */
  const press = (event: NativeSyntheticEvent<TextInputKeyPressEventData>) => {
    const pressed = event.nativeEvent as unknown as KeyboardEvent;
    if (Platform.OS !== 'web' || pressed.key !== 'Enter' || pressed.shiftKey || isComposing(pressed)) return;
    event.preventDefault();
    void submit();
  };

  const attached = topic.item ? <ItemViewAttached item={topic.item} imageSize={44} onDismiss={topic.remove} /> : null;
  return (
    <View style={styles.box}>
      <Messages ref={messages} />
      <View style={[styles.foot, { borderTopColor: Colors.ITEM_OUTLINE }]}>
        {problem ? (
          <Text role="alert" style={[TextStyles.small, { color: Colors.RED }]}>
            {problem}
          </Text>
        ) : null}
        {isSlow || due ? (
          <Text role="status" style={[TextStyles.small, { color: Colors.BLACK_50 }]}>
            Sending…
          </Text>
        ) : null}
        {isActive ? (
          <KeepFocus style={styles.tools}>
            <TouchableButton
              aria-label="Discard message"
              hitSlop={10}
              onPress={() => {
                setText('');
                setProblem('');
                Keyboard.dismiss();
              }}
            >
              <Glyph name="close" size={18} color={Colors.BLACK} />
            </TouchableButton>
            {role !== 'member' && !topic.item ? (
              <TouchableButton hitSlop={10} onPress={attach}>
                <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}>+ Attach</Text>
              </TouchableButton>
            ) : null}
          </KeepFocus>
        ) : (
          attached
        )}
        <View style={styles.row}>
          {isActive ? null : <Avatar user={session.user} size={32} />}
          <TextInput
            ref={input}
            aria-label="Your message"
            multiline
            blurOnSubmit
            enterKeyHint="send"
            returnKeyType="send"
            autoCorrect={false}
            autoCapitalize="none"
            editable={!isInWaitingRoom}
            maxLength={MAX_LENGTH}
            placeholder="Start chatting! Be polite and kind."
            placeholderTextColor={Colors['8E8E93']}
            value={text}
            style={[
              TextStyles.regular,
              styles.input,
              Platform.OS === 'web' ? { height: text ? height : MIN_HEIGHT } : styles.growing,
              !isActive && [styles.pill, { borderColor: Colors.ITEM_OUTLINE }],
            ]}
            onContentSizeChange={({ nativeEvent }) => setHeight(clampHeight(nativeEvent.contentSize.height))}
            onChangeText={setText}
            onFocus={() => focus(true)}
            onBlur={() => focus(false)}
            onKeyPress={press}
            onSubmitEditing={() => void submit()}
          />
        </View>
        {isActive ? attached : null}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  box: { flex: 1 },
  list: { flex: 1 },
  foot: { paddingHorizontal: Constants.FEED_SIDE, paddingVertical: 10, gap: 8, borderTopWidth: 1 },
  tools: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  input: { flex: 1, paddingVertical: 9, paddingHorizontal: 15, lineHeight: 20, borderRadius: 19 },
  // Phones fit the field to its text. With a fixed height, iPhones wouldn't report that the text has grown.
  growing: { minHeight: MIN_HEIGHT, maxHeight: MAX_HEIGHT },
  pill: { borderWidth: 1, paddingVertical: 8, paddingHorizontal: 14 },
});

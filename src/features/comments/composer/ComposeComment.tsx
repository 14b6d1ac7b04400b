import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Platform, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { HashtagHelper } from '@/core/HashtagHelper';
import { messageOf } from '@/core/messageOf';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { usePressGuard } from '@/core/pressGuard';
import type { Comment, Failure } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { dialogs } from '@/platform/dialogs';
import { KeepFocus } from '@/platform/KeepFocus';
import { modalFocus } from '@/platform/modalFocus';
import { drafts, withPerson, type Draft } from '@/session/drafts';
import { session } from '@/session/session';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { growingField } from '@/ui/kit/growingField';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { useTheme } from '@/ui/theme/useTheme';
import { AutoTagButtons } from '../components/AutoTagButtons';
import { ItemViewAttached } from '../components/ItemViewAttached';
import { RichTextInput, type RichTextControls } from '../components/richText/RichTextInput';
import { RichTextResults } from '../components/richText/RichTextResults';
import { useMentioned } from '../components/richText/useMentioned';
import { useRichText } from '../components/richText/useRichText';
import { ChosenPhoto } from './ChosenPhoto';
import { targetOf } from './commentTargets';
import { authorOf, draftKey, initialText } from './draftKey';
import { sendComment, sendSuggestion, type SentSuggestion } from './sendComment';
import { useInProgress } from './useInProgress';
import { usePhotoChoice } from './usePhotoChoice';

interface Props {
  request: ComposeRequest;
  origin?: string;
  takesFocus?: boolean;
  hideAutoTags?: boolean;
  /** Called once the comment is saved. If the user suggested an item without writing anything, there is no comment. */
  onCommentComplete(comment?: Comment | null): void;
  /** Called when the user cancels a reply. If omitted, replies can't be canceled. */
  onReplyCancel?: () => void;
  /** Called when the user removes the attached item. */
  onDetach(): void;
  onHeight(height: number): void;
}

/**
 * Initial number of rows in the text field. Browsers would default to two. Undefined on phones, because on Android the
 * field couldn't grow beyond this number.
 */
const ROWS = Platform.OS === 'web' ? 1 : undefined;

/** Height of almost four suggestions, so that their list looks scrollable. */
const RESULTS_HEIGHT = 228;

const singular = (category = '') => (['Shows', 'Movies'].includes(category) ? category : category.replace(/s$/, ''));

const hintOf = ({ item }: ComposeRequest) =>
  (item as { _isAnotherReview?: boolean })?._isAnotherReview ? 'Add a review...' : 'Add a comment...';

/** The text field for comments. The text is kept as a draft until it is sent. */
export function ComposeComment({ request, origin, takesFocus, hideAutoTags, ...props }: Props) {
  const { onCommentComplete, onReplyCancel, onDetach, onHeight } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  // The open keyboard covers the safe area, so no extra space is needed.
  const { bottom } = useSafeAreaInsets();
  const edge = useKeyboardHeight() ? 0 : bottom;
  const author = authorOf(request);
  const subject = targetOf(request)?.subject;
  const [others] = useState(() =>
    globalRootStore.commentStore.getCommentSection(subject, request.list).getAllComments(),
  );
  const input = useRef<RichTextControls>(null);
  const key = draftKey(request);
  const [draft, setDraft] = useState((): Draft => drafts.get(key) ?? { text: initialText(request) });
  const { text, image, people = [] } = draft;
  const richText = useRichText([...(author ? [author] : []), ...useMentioned(others)], {
    people,
    addPerson: (person) => keep({ people: withPerson(draft, person) }),
  });
  const [start, setStart] = useState({ text, version: 0 });
  const typed = useRef(text);
  const [isFocused, setFocused] = useState(false);
  const [isSending, setSending] = useInProgress(`text ${key}`);
  const sent = useRef<SentSuggestion>({});

  // Read the latest draft: an upload may finish after the field was closed and reopened.
  const keep = (change: Partial<Draft>) =>
    drafts.save(key, { ...(drafts.get(key) ?? { text: typed.current }), ...change });
  useEffect(
    () =>
      drafts.watch(key, (now) => {
        setDraft(now ?? { text: '' });
        if (!now) return input.current?.setText('');
        // Another page may have a field for the same comment. Show what the user has typed there.
        if (now.text !== typed.current) setStart(({ version }) => ({ text: now.text, version: version + 1 }));
        typed.current = now.text;
      }),
    [key],
  );
  const photo = usePhotoChoice(key, (url) => {
    keep({ image: url });
    input.current?.focus();
  });

  useEffect(() => {
    if (!takesFocus) return undefined;
    const giveBack = modalFocus.mark();
    input.current?.focus();
    return giveBack;
  }, [takesFocus]);

  const { ask, attachedItem: item, onAddAttachment } = request;
  const isBusy = isSending || photo.isBusy;
  const canSend = !isBusy && (!!item || !!text.trim());
  const isOpen = takesFocus || isFocused || !!text || !!image || !!item;

  const send = usePressGuard(() => {
    if (!canSend) return;
    setSending(true);
    // In browsers, return the focus to the field for the next comment.
    const giveBack = modalFocus.mark();
    const written = { text, image, mentions: richText.mentionsIn(text), origin };
    const callback = (error?: Failure | null, comment?: Comment | null) => {
      setSending(false);
      if (error) return dialogs.alert('OOPS - there was a problem commenting', messageOf(error, 'Please try again.'));
      drafts.discard(key);
      onCommentComplete(comment);
      giveBack();
    };
    if (item && ask) sendSuggestion({ ask, item, sent: sent.current }, written, callback);
    else sendComment(request, written, callback);
  });

  const hint = hintOf(request);
  const isSuggesting = richText.results.show;
  /** Height available for the suggestions. On small phones, it is less than `RESULTS_HEIGHT`. */
  const [room, setRoom] = useState(RESULTS_HEIGHT);
  const category = (subject as { categories?: string[] } | undefined)?.categories?.[0];
  return (
    <View style={[styles.box, { paddingBottom: 8 + edge }]}>
      {isSuggesting ? (
        <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)} />
      ) : null}
      <View
        style={[
          styles.ground,
          { top: isSuggesting ? room : 0, backgroundColor: Colors.WHITE, borderColor: Colors.BLACK_15 },
        ]}
        onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      />
      {request.replyingTo ? (
        <View style={[styles.reply, { backgroundColor: Colors.ITEM_SEPARATOR }]}>
          <Text numberOfLines={1} style={[TextStyles.unlucky, styles.grow]}>
            {author?.handle && author._id !== session.userId ? (
              <>
                Replying to <Text style={TextStyles.semiBold}>{author.handle}</Text>
              </>
            ) : (
              'Reply: '
            )}
          </Text>
          {onReplyCancel ? (
            <TouchableButton aria-label="Cancel reply" hitSlop={12} onPress={onReplyCancel}>
              <CloseXIcon size={20} fill={Colors.BLACK} />
            </TouchableButton>
          ) : null}
        </View>
      ) : null}
      <RichTextInput
        key={start.version}
        ref={input}
        aria-label={request.replyingTo ? 'Add a reply' : hint.replace('...', '')}
        multiline
        numberOfLines={ROWS}
        autoCapitalize="sentences"
        returnKeyType="done"
        submitBehavior="blurAndSubmit"
        blurOnSubmit // same as submitBehavior, for browsers
        // On phones, Return closes the keyboard. In browsers, Enter sends and Shift+Enter adds a line.
        onSubmitEditing={Platform.OS === 'web' ? () => send() : undefined}
        defaultValue={start.text}
        editable={!isSending}
        placeholder={hint}
        placeholderTextColor={Colors.BLACK_50}
        selectionColor={Colors.PRIMARY_BLUE}
        style={[TextStyles.regular, styles.input, { backgroundColor: Colors.CTA_BACKGROUND }]}
        onChangeText={(next) => {
          typed.current = next;
          if (next !== text) keep({ text: next });
        }}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        {...richText.input}
      />
      {isSuggesting ? (
        <View style={[styles.above, { height: room }]}>
          <RichTextResults
            {...richText.results}
            sourceObjects={HashtagHelper.getSourceObjects(request)}
            style={[styles.results, { borderColor: Colors.BLACK_15, boxShadow: `0px -8px 16px ${Colors.BLACK_08}` }]}
          />
        </View>
      ) : null}
      {item ? (
        <ItemViewAttached
          item={item}
          onDismiss={onDetach}
          style={[styles.attached, { borderWidth: 1 }]}
          origin={origin}
        />
      ) : null}
      {photo.uploading ? (
        <ChosenPhoto image={photo.uploading} style={styles.photo} onRemove={photo.cancel} />
      ) : image ? (
        <ChosenPhoto image={image} style={styles.photo} onRemove={() => isSending || keep({ image: null })} />
      ) : null}
      {isOpen ? (
        // The Post button is first in tab order but displayed last, hence `row-reverse`.
        <KeepFocus style={styles.row}>
          {isBusy ? (
            <ActivityIndicator aria-label="Sending" size="small" color={Colors.PRIMARY_BLUE} style={styles.send} />
          ) : (
            <TouchableButton disabled={!canSend} style={styles.send} onPress={send}>
              <Text
                style={[TextStyles.h5, TextStyles.semiBold, { color: Colors.PRIMARY_BLUE, opacity: canSend ? 1 : 0.4 }]}
              >
                Post
              </Text>
            </TouchableButton>
          )}
          {item || (hideAutoTags && !onAddAttachment) ? null : (
            <AutoTagButtons
              imageAttached={!!image || photo.isBusy}
              itemCategory={singular(category)}
              onAttachItem={onAddAttachment && (() => onAddAttachment(text))}
              populateInput={({ value, type }) =>
                type === 'photos' ? photo.choosePhoto() : input.current?.insert(value)
              }
            />
          )}
        </KeepFocus>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexShrink: 1, pointerEvents: 'box-none' },
  ground: { position: 'absolute', left: 0, right: 0, bottom: 0, borderTopWidth: StyleSheet.hairlineWidth },
  room: { height: RESULTS_HEIGHT, flexShrink: 1, pointerEvents: 'none' },
  // Overlaps the page above the text field. Must be inside the box, because on Android, a list can't be scrolled where
  // it extends beyond its parent.
  above: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  results: { flexShrink: 1, borderTopWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  reply: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: Constants.FEED_SIDE,
    paddingVertical: 8,
  },
  grow: { flex: 1 },
  input: {
    position: 'relative', // Otherwise browsers draw `ground` over the field.
    flexShrink: 1,
    minHeight: 44,
    maxHeight: 335,
    marginHorizontal: 16,
    marginTop: 8,
    borderRadius: 22,
    paddingHorizontal: 16,
    paddingVertical: 13,
    lineHeight: 18,
    textAlign: 'left',
    outlineStyle: 'none' as 'solid',
    ...growingField,
  },
  attached: { width: 'auto', marginHorizontal: Constants.FEED_SIDE, marginTop: 8 },
  photo: { marginTop: 12, marginLeft: 16 },
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    marginTop: 4,
  },
  send: { height: 44, minWidth: 64, alignItems: 'center', justifyContent: 'center' },
});

import { useEffect, useMemo, useRef } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AttachmentType } from '@/core/models/Attachment';
import { usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { AutoTagButtons } from '@/features/comments/components/AutoTagButtons';
import { ItemAttachmentView } from '@/features/comments/components/ItemAttachmentView';
import { RichTextInput, type RichTextControls } from '@/features/comments/components/richText/RichTextInput';
import { RichTextResults } from '@/features/comments/components/richText/RichTextResults';
import { useRichText } from '@/features/comments/components/richText/useRichText';
import { useTopic } from '@/features/items/components/attach/useTopic';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { useDraft } from '@/session/useDraft';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { discussionDraft } from '../discussionDraft';

const { ASK_TEXT_MAX } = Constants.STRING_LENGTHS;
const POLITE = 'Keep it polite and civil!';
const POSTER = 60;

/** By category: what the placeholder mentions, and the label of the attach button. */
const WORDS: Record<string, { hint: string; attach: string }> = {
  'TV & Movies': { hint: 'a movie or a season finale', attach: 'Attach a TV Show or Movie' },
  Books: { hint: 'a book', attach: 'Attach a Book' },
  Podcasts: { hint: 'a podcast or episode', attach: 'Attach a Podcast' },
};

/** Removes an unmatched closing quotation mark from the end. Phones may insert one as the user types. */
const withoutStrayQuote = (text: string) =>
  text.split('”').length > text.split('“').length ? text.replace(/”$/, '') : text;

/** The composer for discussions. It emits the discussion, and the group's page sends it. */
export function CreateDiscussion({ navigation, route }: ScreenProps<'CreateDiscussion' | 'CreateDiscussionModal'>) {
  const { club, category: kind = '', item, origin } = route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();
  const category = Constants.PLURAL_CATEGORY[kind];
  const words = WORDS[category ?? ''];
  const draft = useDraft(discussionDraft(club?._id));
  const { text, setText, item: kept, setItem } = draft;
  const richText = useRichText([], draft);
  const topic = useTopic(item, kept);
  const keepTopic = useStable(() => {
    const known = topic.isBusy ? undefined : topic.item;
    if (known !== kept) setItem(known);
  });
  useEffect(keepTopic, [keepTopic, topic.item, topic.isBusy]);

  const input = useRef<RichTextControls>(null);
  useEffect(() => {
    // Wait for the page's opening animation.
    const timer = setTimeout(() => input.current?.focus(), 400);
    return () => clearTimeout(timer);
  }, []);
  const leave = useStable(() => closeSelf({ navigation, route }));
  useBack(leave);

  const canPost = !!text.trim() && !topic.isBusy;
  const post = usePressGuard(() => {
    const mentions = richText.mentionsIn(text);
    const attachment = topic.item?.itemInfoId;
    EventEmitterManager.emit(null, Constants.EVENTS.SUBMIT_CLUB_DISCUSSION, {
      text: withoutStrayQuote(text).trim(),
      ...(mentions.length > 0 && { mentions }),
      ...(attachment && { attachment, attachmentType: AttachmentType.ITEM_INFO }),
    });
    closeSelf({ navigation, route });
  }, 1000);
  const submit = useStable(() => post());
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader('New Discussion'),
        ...NavigationHeaders.backHandler(leave),
        ...(topic.isBusy
          ? NavigationHeaders.rightLoader()
          : NavigationHeaders.mainAction('Post', canPost ? submit : null)),
      }),
      [canPost, leave, submit, topic.isBusy],
    ),
  );

  const attach = () =>
    push('ItemSelection', {
      category,
      origin,
      forClub: true,
      title: 'Attach Item',
      onItemSelectionFinished: ([first]) => first && topic.choose(first),
    });
  const thing = topic.item?.categories?.[0] ?? '';
  const serif = TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 24);
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE, paddingBottom: keyboard }]}>
      <ScrollView keyboardShouldPersistTaps="handled" style={richText.results.show ? styles.least : styles.all}>
        <Text style={[TextStyles.regular, styles.place, { color: Colors.BLACK }]}>
          Posting in <Text style={TextStyles.bold}>{club?.name}</Text>
        </Text>
        <RichTextInput
          {...richText.input}
          ref={input}
          aria-label="Your discussion"
          multiline
          blurOnSubmit
          autoCorrect
          autoComplete="off"
          autoCapitalize="sentences"
          returnKeyType="done"
          maxLength={ASK_TEXT_MAX}
          defaultValue={text}
          placeholder={words ? `Just finished ${words.hint} and can't wait to discuss it? ${POLITE}` : POLITE}
          placeholderTextColor={Colors.BLACK_50}
          selectionColor={Colors.PRIMARY_BLUE}
          style={[serif, styles.text]}
          onChangeText={setText}
        />
        {topic.item ? (
          <ItemAttachmentView
            item={topic.item}
            category={thing}
            backgroundColor={DefaultColors.colorForCategory(thing)}
            itemDimensions={{ width: POSTER, height: POSTER * (Constants.ITEM_IMAGE_SCALING[thing] ?? 1) }}
            callback={topic.remove}
          />
        ) : (
          <TouchableButton style={[styles.attach, { borderColor: Colors.PRIMARY_BLUE }]} onPress={attach}>
            <Image source={ZephrinImages.AddNewIcon} alt="" tintColor={Colors.PRIMARY_BLUE} style={styles.icon} />
            <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>{words?.attach ?? 'Attach an Item'}</Text>
          </TouchableButton>
        )}
      </ScrollView>
      <View style={[styles.foot, { borderColor: Colors.BLACK_15, paddingBottom: (keyboard ? 0 : bottom) + 8 }]}>
        <AutoTagButtons imageAttached populateInput={({ value }) => input.current?.insert(value)} />
        <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>{`${text.length}/${ASK_TEXT_MAX}`}</Text>
      </View>
      <RichTextResults {...richText.results} style={styles.results} />
    </View>
  );
}

export default Object.assign(CreateDiscussion, {
  navigationOptions: NavigationHeaders.defaultHeader('New Discussion'),
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, flex: 1 },
  all: { flex: 1 },
  least: { flexGrow: 0 },
  place: { padding: 20, paddingBottom: 8 },
  text: {
    minHeight: 150,
    lineHeight: 28,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingVertical: 8,
    textAlignVertical: 'top',
    outlineStyle: 'none' as 'solid',
  },
  attach: {
    height: 64,
    margin: 20,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 4,
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 20, height: 20 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingTop: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  results: { flexShrink: 1 },
});

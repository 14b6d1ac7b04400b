import { useEffect, useMemo } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { AttachmentType } from '@/core/models/Attachment';
import { usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { ItemAttachmentView } from '@/features/comments/components/ItemAttachmentView';
import { PostComposer } from '@/features/comments/components/PostComposer';
import { useRichText } from '@/features/comments/components/richText/useRichText';
import { useTopic } from '@/features/items/components/attach/useTopic';
import { FollowersOnly } from '@/features/sharing/FollowersOnly';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { session } from '@/session/session';
import { useDraft } from '@/session/useDraft';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { discussionDraft, textToSend } from '../discussionDraft';

const POLITE = 'Keep it polite and civil!';
const POSTER = 60;

const WORDS: Record<string, { hint: string; attach: string }> = {
  'TV & Movies': { hint: 'a movie or a season finale', attach: 'Attach a TV Show or Movie' },
  Books: { hint: 'a book', attach: 'Attach a Book' },
  Podcasts: { hint: 'a podcast or episode', attach: 'Attach a Podcast' },
};

/** The composer for discussions. It emits the discussion, and the group's page sends it. */
export function CreateDiscussion({ navigation, route }: ScreenProps<'CreateDiscussion' | 'CreateDiscussionModal'>) {
  const { club, category: kind = '', item, origin } = route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;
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

  const leave = useStable(() => closeSelf({ navigation, route }));
  useBack(leave);

  const canPost = !!text.trim() && !topic.isBusy;
  const post = usePressGuard(() => {
    const mentions = richText.mentionsIn(text);
    const attachment = topic.item?.itemInfoId;
    EventEmitterManager.emit(null, Constants.EVENTS.SUBMIT_CLUB_DISCUSSION, {
      text: textToSend(text),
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
          : NavigationHeaders.mainAction('Post', canPost ? submit : null, 'Write something first.')),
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
  return (
    <PostComposer
      label="Your discussion"
      placeholder={words ? `Just finished ${words.hint} and can't wait to discuss it? ${POLITE}` : POLITE}
      text={text}
      onChangeText={setText}
      richText={richText}
      above={
        <View style={styles.place}>
          <Text style={[TextStyles.regular, { color: Colors.BLACK }]}>
            Posting in <Text style={TextStyles.bold}>{club?.name}</Text>
          </Text>
          <FollowersOnly shared={{ owner: session.user, club }} act="see what you post" style={styles.note} />
        </View>
      }
      below={
        topic.item ? (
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
        )
      }
    />
  );
}

export default Object.assign(CreateDiscussion, {
  navigationOptions: NavigationHeaders.defaultHeader('New Discussion'),
});

const styles = StyleSheet.create({
  place: { padding: Constants.PAGE_SIDE, paddingBottom: 8, gap: 4 },
  note: { textAlign: 'left' },
  attach: {
    height: 64,
    margin: Constants.PAGE_SIDE,
    marginTop: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 4,
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 20, height: 20 },
});

import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { Context } from '@/core/Context';
import type { ComposeEvent } from '@/core/events';
import { isText } from '@/core/isText';
import type { Attachment } from '@/core/models/Attachment';
import type { Club, Discussion, Item } from '@/core/types';
import { AttachmentView } from '@/features/comments/components/AttachmentView';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { CommentIcon } from '@/features/comments/components/CommentIcon';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { useStores } from '@/features/stores/StoreContext';
import { linkPreviews, type Preview } from '@/nav/links/linkPreviews';
import { push } from '@/nav/navigationRef';
import { personOf } from '@/records/knownPeople';
import { clubs, discussions } from '@/records/tables';
import { checks } from '@/session/checks';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { byWhom } from '@/ui/kit/name/displayName';
import { wholeCharacters } from '@/ui/kit/text/clipText';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { TopicView } from '@/ui/kit/TopicView';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { embedAddress, isPlayer } from '@/ui/kit/web/embedAddress';
import { ZephrinVideo } from '@/ui/kit/ZephrinVideo';
import { useTheme } from '@/ui/theme/useTheme';
import { DiscussionLike } from './likeButtons';

interface Props {
  discussion: Discussion;
  /** The group whose page contains the card. Determines the category in the menu and is reported to analytics. */
  club?: Club | null;
  origin?: string;
  composeEventName?: ComposeEvent;
  /** Whether the card is at the top of the comments screen. */
  isFullThread?: boolean;
  /** Displays counts with text, such as "3 likes". */
  feedStyleCard?: boolean;
}

const MAX_PREVIEW_LENGTH = 250;
const POSTER_WIDTH = 83;

export const DiscussionCard = observer(function DiscussionCard({ discussion: copy, ...props }: Props) {
  const { origin, composeEventName, isFullThread = false, feedStyleCard } = props;
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const discussion = discussions.of(copy);
  const owner = personOf(discussion.owner);
  const club = discussion.club && typeof discussion.club === 'object' ? clubs.of(discussion.club) : null;
  const attachment = typeof discussion.attachment === 'object' ? (discussion.attachment as Item | null) : null;
  const text = isText(discussion.text) ? discussion.text : '';
  if (discussion.archived || (!text && !owner)) return null;
  const serif = [TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 20), styles.serif];
  const ratio = Constants.ITEM_IMAGE_SCALING[club?.category ?? ''] ?? 1;

  const open = () => {
    if (!isFullThread) push('Comments', { discussion: { ...discussion }, club: props.club, origin });
  };
  const showMenu = () => {
    const category = props.club?.category ?? [discussion.categories].flat().find(isText);
    if (category) {
      const about = { discussion: { ...discussion }, user: owner, category: checks.getProperCategory(category) };
      FeedbackHelper.showPersonalFeedbackOptions(about);
    }
  };

  return (
    <View role="article" aria-label={byWhom('Discussion', owner)} style={!isFullThread && styles.card}>
      {isFullThread ? null : (
        <ClubContextView
          user={owner}
          actionText=" started a discussion"
          club={club}
          showOverflow
          overflowPress={showMenu}
        />
      )}
      <View style={styles.block}>
        <View style={styles.words}>
          <Pressable role={isFullThread ? undefined : 'link'} disabled={isFullThread} onPress={open}>
            <TopicView club={club} attachment={attachment} />
          </Pressable>
          <Pressable accessible={false} tabIndex={-1} onPress={open}>
            {isFullThread || text.length <= MAX_PREVIEW_LENGTH ? (
              <ParsedHyperlinkText style={serif} origin={origin}>
                {text}
              </ParsedHyperlinkText>
            ) : (
              <Text allowFontScaling={false} style={serif}>
                {wholeCharacters(text, MAX_PREVIEW_LENGTH)}
                <Text style={{ color: Colors.BLACK_60 }}>...more</Text>
              </Text>
            )}
          </Pressable>
        </View>
        {attachment ? (
          <TouchableButton
            aria-label={`${attachment.title ?? 'Title'}, open details`}
            style={[styles.poster, { height: POSTER_WIDTH * ratio }]}
            onPress={() => {
              const { thirdPartyId } = attachment;
              push('ItemDetail', { item: { ...attachment }, context: Context.FEED, thirdPartyId, origin });
            }}
          >
            <ItemDisplayImage item={attachment} hideEars />
          </TouchableButton>
        ) : null}
      </View>
      <LinkPreview text={text} />
      {isFullThread ? (
        <>
          <View style={[styles.rule, { backgroundColor: Colors.BLACK_15 }]} />
          <ClubContextView user={owner} club={club} />
        </>
      ) : null}
      <View style={styles.actions}>
        <DiscussionLike record={discussion} origin={origin} inactiveColor={Colors.BLACK} includeText={feedStyleCard} />
        {isFullThread ? null : (
          <>
            <CommentIcon
              discussion={discussion}
              origin={origin}
              commentsCount={commentStore.getCommentSection(discussion).commentsCount}
              color={Colors.BLACK}
              includeText={feedStyleCard}
            />
            <TouchableButton
              aria-label="Share"
              hitSlop={8}
              style={styles.share}
              onPress={() => FeedbackHelper.shareDiscussion({ discussion, itemName: attachment?.title })}
            >
              <Image source={ZephrinImages.ShareIcon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
            </TouchableButton>
          </>
        )}
      </View>
      {isFullThread ? null : (
        <CardCommentSection item={discussion} type="discussion" {...{ composeEventName, origin }} onPress={open} />
      )}
    </View>
  );
});

function LinkPreview({ text }: { text: string }) {
  const { width } = useWindowDimensions();
  const [scraped, setScraped] = useState<Attachment<Preview> | null>(null);
  const [url] = linkPreviews.getUrls(text) ?? [];
  const preview = linkPreviews.loaded(url) ?? scraped;
  // Only links to a single video have a player. Links to a channel or playlist on a video site get a preview instead.
  const isVideo = linkPreviews.checkIfVideoUrl(url) && isPlayer(embedAddress(url!));
  useEffect(() => {
    if (!url || isVideo || linkPreviews.loaded(url)) return undefined;
    let isShown = true;
    linkPreviews.scrapeUrl(url, (found) => isShown && setScraped(found));
    return () => void (isShown = false);
  }, [url, isVideo]);
  if (!url) return null;
  if (isVideo) {
    return (
      <View style={styles.link}>
        <ZephrinVideo uri={url} width={Math.min(width, MAX_WIDTH) - 2 * SIDE} />
      </View>
    );
  }
  return preview?.data.url === url ? (
    <View style={styles.link}>
      <AttachmentView attachment={preview} hideClose style={styles.preview} />
    </View>
  ) : null;
}

const SIDE = 16;
const MAX_WIDTH = 640;

const styles = StyleSheet.create({
  card: { paddingVertical: 24, paddingHorizontal: SIDE },
  block: { flexDirection: 'row', gap: 16, marginTop: 16 },
  words: { flex: 1, gap: 12 },
  serif: { lineHeight: 24 },
  poster: { width: POSTER_WIDTH, borderRadius: 4, overflow: 'hidden' },
  link: { marginTop: 16 },
  preview: { width: '100%', aspectRatio: 16 / 9 },
  rule: { width: '20%', height: 1, marginVertical: 16 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 20, marginTop: 12 },
  share: { marginLeft: 'auto' },
  icon: { width: 40, height: 40 },
});

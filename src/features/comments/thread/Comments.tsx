import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { discussionEvents } from '@/analytics/events/discussions';
import { recordOf } from '@/core/refs';
import type { Club, Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { hearRemoved } from '@/features/discover/components/useHidden';
import { DiscussionCard } from '@/features/groups/components/DiscussionCard';
import { PostCard } from '@/features/groups/components/PostCard';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useCloseWhen } from '@/nav/useCloseWhen';
import { isByBlocked } from '@/records/isGone';
import type { Content } from '@/records/isHidden';
import { discussions, groupPosts } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { BarButton } from '@/ui/kit/page/BarButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { CommentThread } from '../components/CommentThread';

type Props = ScreenProps<'Comments' | 'ClubItem' | 'ClubDiscussion'>;

const isDiscussion = ({ params }: Props['route']) => !!(params?.discussion || params?.discussionId);

export const Comments = observer(function Comments(props: Props) {
  const { item, list, discussion, discussionId, post, postId, origin, ...params } = props.route.params ?? {};
  const { Colors } = useTheme().Theme;
  // If a link contains only an id, the subject isn't known until its comments have loaded.
  const shownDiscussion = discussions.of(discussion) ?? discussions.get(discussionId);
  const shownPost = groupPosts.of(post as { _id: string } | undefined) ?? groupPosts.get(postId);
  const given = params.club as Club | undefined;

  const trackVisit = useStable(() => {
    const thing = shownDiscussion ?? shownPost;
    const club = recordOf(thing?.club) ?? given;
    if (shownDiscussion) discussionEvents.visitedDiscussionDetails({ discussion: shownDiscussion, club, origin });
    else if (shownPost) discussionEvents.visitedPostItemDetails({ post: shownPost, club, origin });
  });
  const isKnown = !!(shownDiscussion ?? shownPost);
  useEffect(() => void (isKnown && trackVisit()), [isKnown, trackVisit]);

  // Close the page when the user deletes or hides its discussion or post, or leaves its private group.
  const closeIf = useStable((isGone: (content: Content) => boolean) => {
    const record = shownDiscussion ?? shownPost;
    if (record && isGone({ record })) closeSelf(props);
  });
  useEffect(() => hearRemoved(closeIf), [closeIf]);
  const subject = shownDiscussion ?? shownPost ?? item ?? list ?? params.ask;
  useCloseWhen(!!subject && isByBlocked(subject), props);

  const share = useStable(() => {
    if (!shownDiscussion) return;
    const about = shownDiscussion.attachment as Item | null | undefined;
    FeedbackHelper.shareDiscussion({ discussion: shownDiscussion, itemName: about?.title });
  });
  const canShare = !!shownDiscussion;
  const title = isDiscussion(props.route) ? 'Discussion' : 'Comments';
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(title),
        ...(canShare && {
          headerRight: () => (
            <BarButton label="Share" icon={ZephrinImages.ShareIcon} tint={Colors.BLACK} onPress={share} />
          ),
        }),
      }),
      [title, canShare, Colors, share],
    ),
  );

  return (
    <CommentThread
      {...props}
      header={
        shownDiscussion ? (
          <View style={styles.head}>
            <DiscussionCard discussion={shownDiscussion} club={given} origin={origin} isFullThread />
          </View>
        ) : shownPost ? (
          <PostCard post={shownPost} club={given} origin={origin} isFullThread />
        ) : item ? (
          <View style={styles.head}>
            <LargeItemViewStars
              item={item}
              list={list}
              origin={origin}
              disableRecBy
              disableReview
              feedStyleCard
              style={styles.item}
            />
          </View>
        ) : null
      }
    />
  );
});

export default Object.assign(Comments, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) =>
    NavigationHeaders.defaultHeader(isDiscussion(route) ? 'Discussion' : 'Comments'),
});

const styles = StyleSheet.create({ head: { marginBottom: 24 }, item: { paddingTop: 12 } });

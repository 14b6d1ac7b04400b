import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { setPageOrigin } from '@/analytics/groups/originProps';
import { Constants } from '@/core/Constants';
import type { FeaturedRating } from '@/core/FullItem';
import { messageOf } from '@/core/messageOf';
import type { Item } from '@/core/types';
import { useItemDetails } from '@/features/items/useItemDetails';
import { useItemTipsAll, type Tip } from '@/features/items/useItemTipsAll';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { useResume } from '@/nav/useReturn';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { CommentScreenWrapper } from '../components/CommentScreenWrapper';
import { CommentView } from '../components/CommentView';

type Props = ScreenProps<'ItemComments' | 'ItemCommentsSlideUpModal'> &
  Partial<Pick<TrayContentProps, 'isEmbedded' | 'tray' | 'handleLayout' | 'composeEvents'>>;

type Given = NonNullable<ScreenProps<'ItemComments'>['route']['params']> & {
  networkItemRatings?: { featuredRatings?: FeaturedRating[] } | null;
};

const COMPOSE = 'commentsComposeEvent';

export function ItemComments(props: Props) {
  const { item } = props.route.params ?? {};
  return item ? <Reviews {...props} item={item} /> : <ReviewsByLink {...props} />;
}

/** Loads the item first, because a link contains only its id. */
function ReviewsByLink(props: Props) {
  const { navigation, isEmbedded } = props;
  const { item, isThere, error, retry } = useItemDetails(props.route.params);
  const title = isThere && !isEmbedded && item.title;
  useEffect(() => void (title && navigation.setOptions({ title })), [title, navigation]);
  if (isThere) return <Reviews {...props} item={item} />;
  return error ? (
    <Notice text={messageOf(error, 'There was an error loading this page.')} onRetry={retry} />
  ) : (
    <Loader />
  );
}

const Reviews = observer(function Reviews({
  item,
  navigation,
  route,
  isEmbedded,
  tray,
  handleLayout,
  composeEvents,
}: Props & { item: Item }) {
  const { Colors } = useTheme().Theme;
  const { origin, showCommentId, commentId, networkItemRatings, networkOnly, ...given } = (route.params ?? {}) as Given;
  const wanted = showCommentId ?? commentId;
  const ratings = networkItemRatings?.featuredRatings;
  const here = ratings ? origin : setPageOrigin(origin || 'Notification', isEmbedded ? 'Item Tray' : 'Item Detail');
  // Today may have loaded the ratings hours ago, so a tray loads them again.
  const { own, ...feed } = useItemTipsAll(item, {
    wanted,
    ratings: isEmbedded ? undefined : ratings,
    known: given.comments,
    networkOnly,
  });
  useResume(navigation, feed.renew); // others may have replied in the meantime
  const review = own.latestInsight?.archived ? null : own.latestInsight;
  const compose = composeEvents?.show ?? COMPOSE;

  const renderReview = (comment: Tip) => (
    <View style={[styles.review, { borderColor: Colors.ITEM_SEPARATOR }]}>
      <CommentView
        comment={comment}
        about={{ item }}
        rating={comment.rating}
        composeEventName={compose}
        origin={origin}
        showCommentId={wanted}
        numberOfLines={5}
        isEmbedded={isEmbedded}
        showReplies
      />
    </View>
  );
  const write = () => push('StarRatingModal', { item: own, origin, edit: review, focusReview: !review && own.doneIt });
  const list = {
    feed,
    row: renderReview,
    label: 'Reviews',
    placeholder: 140,
    empty: (
      <Notice
        text="Nobody has reviewed this yet. What do you think of it?"
        {...(!isEmbedded && { action: 'Write a review', onPress: write })}
      />
    ),
  };

  if (isEmbedded) {
    const handleSeeAll = () => {
      tray?.close();
      screens.openItemComments({ item, comments: feed.rows, networkItemRatings, origin: here });
    };
    return (
      <View style={styles.tray} onLayout={handleLayout}>
        <PagedList {...list} tray={{ handleSeeAll }} />
      </View>
    );
  }
  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE}
      origin={here}
      style={{ backgroundColor: Colors.WHITE }}
    >
      <PagedList {...list} contentContainerStyle={styles.page} />
    </CommentScreenWrapper>
  );
});

ItemComments.navigationOptions = ({ route }: Pick<Props, 'route'>) =>
  NavigationHeaders.defaultHeader(route.params?.item?.title ?? 'Reviews');

export default ItemComments;

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingTop: 10, paddingBottom: 100 },
  // Room for the floating review button.
  tray: { paddingBottom: 100 },
  review: { paddingHorizontal: Constants.FEED_SIDE, paddingVertical: 24, borderBottomWidth: 8 },
});

import { observer } from 'mobx-react-lite';
import { FlatList, StyleSheet, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import type { Comment, Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { RefreshControl } from '@/platform/RefreshControl';
import { BottomTrayFlatlist } from '@/ui/kit/BottomTrayFlatlist';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { CommentScreenWrapper } from '../components/CommentScreenWrapper';
import { CommentView } from '../components/CommentView';
import { Notice } from '../components/Notice';
import type { TrayContentProps } from '../components/tray/TrayContent';
import { useItemOfRoute } from './useItemOfRoute';
import { useReviews } from './useReviews';

type Props = ScreenProps<'ItemComments'> &
  Partial<Pick<TrayContentProps, 'isEmbedded' | 'tray' | 'handleLayout' | 'composeEvents'>>;

const COMPOSE = 'commentsComposeEvent';

/** What people say about a title, each with their stars and the answers that they got. */
export function ItemComments(props: Props) {
  const { item, error, retry } = useItemOfRoute(props.route.params);
  if (item) return <Reviews {...props} item={item} />;
  return error ? (
    <Notice text={messageOf(error, 'There was an error loading this page.')} action="Try again" onPress={retry} />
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
  const { origin, showCommentId, commentId } = route.params ?? {};
  const wanted = showCommentId ?? commentId;
  const { rows, busy, error, ratingOf, own, review, refresh, more, retry } = useReviews(item, wanted);
  const compose = composeEvents?.show ?? COMPOSE;

  const draw = ({ item: comment }: { item: Comment }) => (
    <View style={[styles.review, { borderColor: Colors.ITEM_SEPARATOR }]}>
      <ErrorBoundary of={comment} fallback={null}>
        <CommentView
          comment={comment}
          about={{ item }}
          rating={ratingOf(comment)}
          composeEventName={compose}
          origin={origin}
          showCommentId={wanted}
          numberOfLines={5}
          showReplies
        />
      </ErrorBoundary>
    </View>
  );
  const write = () => push('StarRatingModal', { item: own, origin, edit: review });
  const empty = busy ? (
    <Loader size="small" wrapperStyle={styles.loading} />
  ) : error ? (
    <Notice text={messageOf(error, 'The reviews could not be loaded.')} action="Try again" onPress={retry} />
  ) : (
    <Notice
      text="Nobody has reviewed this yet. What do you think of it?"
      {...(!isEmbedded && { action: 'Write a review', onPress: write })}
    />
  );
  const list = { data: rows, keyExtractor: ({ _id }: Comment) => _id, renderItem: draw, ListEmptyComponent: empty };

  if (isEmbedded) {
    const seeAll = () => {
      tray?.close();
      screens.openItemComments({ item, origin });
    };
    return (
      <View style={styles.tray} onLayout={handleLayout}>
        <BottomTrayFlatlist {...list} handleSeeAll={seeAll} />
      </View>
    );
  }
  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE}
      origin={origin}
      style={{ backgroundColor: Colors.WHITE }}
    >
      <FlatList
        {...list}
        onEndReached={more}
        refreshControl={<RefreshControl refreshing={busy === 'refresh'} onRefresh={refresh} />}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.page}
      />
    </CommentScreenWrapper>
  );
});

ItemComments.navigationOptions = ({ route }: Pick<Props, 'route'>) =>
  NavigationHeaders.defaultHeader(route.params?.item?.title ?? 'Reviews');

export default ItemComments;

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 10, paddingBottom: 100 },
  // The button to the user's own review floats over the tray.
  tray: { paddingBottom: 100 },
  review: { paddingHorizontal: 16, paddingVertical: 24, borderBottomWidth: 8 },
  loading: { paddingVertical: 48 },
});

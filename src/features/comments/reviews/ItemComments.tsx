import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import type { Comment, Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import type { TrayContentProps } from '@/ui/kit/tray/TrayContent';
import { useTheme } from '@/ui/theme/useTheme';
import { CommentScreenWrapper } from '../components/CommentScreenWrapper';
import { CommentView } from '../components/CommentView';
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
  const { ratingOf, own, review, ...feed } = useReviews(item, wanted);
  const compose = composeEvents?.show ?? COMPOSE;

  const draw = (comment: Comment) => (
    <View style={[styles.review, { borderColor: Colors.ITEM_SEPARATOR }]}>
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
    </View>
  );
  const write = () => push('StarRatingModal', { item: own, origin, edit: review });
  const list = {
    feed,
    row: draw,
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
      screens.openItemComments({ item, origin });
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
      origin={origin}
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
  page: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 10, paddingBottom: 100 },
  // The button to the user's own review floats over the tray.
  tray: { paddingBottom: 100 },
  review: { paddingHorizontal: 16, paddingVertical: 24, borderBottomWidth: 8 },
});

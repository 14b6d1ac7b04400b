import { observer } from 'mobx-react-lite';
import { ItemService } from '@/api/ItemService';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ShownItem } from '@/core/ShownItem';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import type { ScreenProps } from '@/nav/params';
import { useCloseWhen } from '@/nav/useCloseWhen';
import { isByBlocked, isDeletedPost } from '@/records/isGone';
import { Loader } from '@/ui/kit/Loader';
import { RevealingScrollView } from '@/ui/kit/reveal';
import { useTheme } from '@/ui/theme/useTheme';
import { feedStyles } from '../components/FeedRow';
import { useSingle } from './useSingle';

const ORIGIN = 'Single-Item-View';
const COMPOSE = 'singleFeedItemComposeEvent';
const CLOSE = 'closesingleFeedItemComposeEvent';

export const SingleFeedItemView = observer(function SingleFeedItemView(props: ScreenProps<'SingleFeedItemView'>) {
  const { navigation, route } = props;
  const { Layout } = useTheme().Theme;
  const { itemId, commentId } = route.params ?? {};
  const item = useSingle<ShownItem>(props, itemId, (id, done) => ItemService.getItemById(id, null, null, done));
  useCloseWhen(!!item && (isDeletedPost(item) || isByBlocked(item)), props);
  if (!item) return <Loader size="small" />;
  return (
    <CommentScreenWrapper navigation={navigation} composeEventName={COMPOSE} closeEvent={CLOSE} origin={ORIGIN}>
      <RevealingScrollView
        style={Layout.background}
        contentContainerStyle={feedStyles.content}
        showsVerticalScrollIndicator={false}
        onScrollBeginDrag={() => EventEmitterManager.emit(null, CLOSE)}
      >
        <ItemCard
          item={item}
          origin={ORIGIN}
          composeEventName={COMPOSE}
          feedStyleCard
          showAllComments
          showCommentId={commentId}
          fullInsight
        />
      </RevealingScrollView>
    </CommentScreenWrapper>
  );
});

export default SingleFeedItemView;

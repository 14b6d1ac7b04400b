import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { ItemService } from '@/api/ItemService';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ShownItem } from '@/core/ShownItem';
import { CommentScreenWrapper } from '@/features/comments/components/CommentScreenWrapper';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { itemRecords } from '@/records/items/records';
import { ownership } from '@/session/ownership';
import { Loader } from '@/ui/kit/Loader';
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
  const item = useSingle<ShownItem>({ navigation, route }, itemId, (id, done) =>
    ItemService.getItemById(id, null, null, done),
  );
  const isDeleted = !!item && ownership.isItemOwner(item) && !!itemRecords.getItem(item)?._internalDeleted;
  useEffect(() => {
    if (isDeleted) closeSelf({ navigation, route });
  }, [isDeleted, navigation, route]);
  if (!item) return <Loader size="small" />;
  return (
    <CommentScreenWrapper navigation={navigation} composeEventName={COMPOSE} closeEvent={CLOSE} origin={ORIGIN}>
      <ScrollView
        style={Layout.background}
        contentContainerStyle={feedStyles.content}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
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
      </ScrollView>
    </CommentScreenWrapper>
  );
});

export default SingleFeedItemView;

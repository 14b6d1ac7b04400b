import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Comment } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { useReturn } from '@/nav/useReturn';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { RevealingScrollView } from '@/ui/kit/reveal';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { CommentRouter, type StackNavigation } from '../CommentRouter';
import { CommentScreenWrapper } from '../components/CommentScreenWrapper';
import { CommentView } from '../components/CommentView';

type Props = ScreenProps<'Replies'>;

const COMPOSE = 'commentsComposeEvent';

/**
 * Opened by links to a comment. Redirects to the page of the comment's subject, or shows the comment itself if there is
 * no such page.
 */
export const Replies = observer(function Replies({ navigation, route }: Props) {
  const { commentId, origin } = route.params ?? {};
  const { commentStore } = useStores();
  const { Colors } = useTheme().Theme;
  const [found, setFound] = useState<Comment>();
  const openSubject = useStable(() => {
    if (!commentId) return;
    const show = (_error: unknown, comment?: Comment) => comment && setFound(comment);
    CommentRouter.routeComment(commentId, navigation as StackNavigation, false, commentId, commentStore, show);
  });
  useEffect(() => openSubject(), [openSubject, commentId]);
  // The router doesn't redirect a covered page, for example while a prompt is open, so try again when the user returns.
  useReturn(navigation, () => found || openSubject());

  // Replace the title "Loading Comments".
  const isHere = !!found && !route.params?.header;
  useEffect(() => void (isHere && navigation.setOptions({ title: 'Replies' })), [isHere, navigation]);

  if (!commentId) return <Notice text="The link is incomplete." />;
  if (!found) return <Loader />;
  const comment = commentStore.getComment(found);
  if (comment.archived) return <Notice text="This comment was deleted." />;
  return (
    <CommentScreenWrapper
      navigation={navigation}
      composeEventName={COMPOSE}
      about={{ replyingTo: comment }}
      origin={origin}
      style={{ backgroundColor: Colors.WHITE }}
    >
      <RevealingScrollView contentContainerStyle={styles.page}>
        <CommentView comment={comment} origin={origin} showReplies />
      </RevealingScrollView>
    </CommentScreenWrapper>
  );
});

export default Object.assign(Replies, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) => {
    const { header, itemId } = route.params ?? {};
    return NavigationHeaders.shadowHeader(header ?? (itemId ? 'Loading Comments' : 'Replies'));
  },
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, padding: Constants.FEED_SIDE },
});

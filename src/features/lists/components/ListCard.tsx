import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import type { ComposeEvent } from '@/core/events';
import { recordOf } from '@/core/refs';
import type { List } from '@/core/types';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { CommentIcon } from '@/features/comments/components/CommentIcon';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { checks } from '@/session/checks';
import { ClubContextView } from '@/ui/kit/ClubContextView';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { ListBookmarkButton } from './ListBookmarkButton';
import { ListCoverBlock, openList } from './ListCoverBlock';
import { ListLike } from './ListLike';
import { shownList, type ShownList } from './shownList';

interface Props {
  list: List;
  origin?: string;
  /** Event that opens the comment field of the surrounding screen. */
  composeEventName?: ComposeEvent;
  /** Id of the comment to show first. */
  showCommentId?: string;
  hideAddComment?: boolean;
  /**
   * For profiles and group pages: shows a reposted list like any other, and leaves "Hide" and "Mute" out of its menu.
   */
  isPersonal?: boolean;
  hideActions?: boolean;
  /** Shows "3 comments" instead of "3". */
  feedStyleCard?: boolean;
}

const SHORT_MESSAGE_LENGTH = 35;
const DAY_MS = 86_400_000;

/** Feeds show a list again when its owner adds titles. On the first day, they are still creating it. */
const isExtended = ({ createDate = '', lastUpdateDate = '' }: List) =>
  Date.parse(lastUpdateDate) - Date.parse(createDate) > DAY_MS;

export const ListCard = observer(function ListCard({ list: copy, isPersonal = false, ...props }: Props) {
  const { origin, composeEventName, showCommentId, hideAddComment, hideActions } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const shown = shownList(copy);
  const { list, owner, categories, isOwn } = shown;
  if (list.archived) return null;
  const { curator, sponsored } = list;
  const message = String(list.curateMessage ?? '');
  const club = recordOf(list.club);
  const frame = { borderColor: Colors.BLACK_15 };

  const showMenu = () => {
    const about = { list: { ...list }, user: owner, category: checks.getProperCategory(categories[0] ?? ''), origin };
    if (isPersonal) FeedbackHelper.showPersonalFeedbackOptions(about);
    else FeedbackHelper.showFeedbackOptions(about);
  };

  if (list.curated && curator && !isPersonal) {
    return (
      <View role="article" aria-label={`List: ${shown.title}`} style={styles.card}>
        <View style={styles.side}>
          <ClubContextView user={curator} actionText=" reposted a list" sponsored={sponsored} />
          {message ? (
            <Text
              style={
                message.length < SHORT_MESSAGE_LENGTH
                  ? [TextStyles.h1_5, TextStyles.weightLight, styles.short]
                  : [TextStyles.h3, styles.long]
              }
            >
              {message}
            </Text>
          ) : null}
        </View>
        <View style={[styles.above, frame]} />
        <ListCoverBlock shown={shown} origin={origin} showOwner />
        <View style={[styles.below, frame]}>
          <Actions {...props} shown={shown} />
        </View>
      </View>
    );
  }

  return (
    <View role="article" aria-label={`List: ${shown.title}`} style={styles.card}>
      <View style={[styles.side, !!owner && styles.author]}>
        <ClubContextView
          user={owner}
          actionText={isExtended(list) ? ' updated a list' : ' created a list'}
          club={club}
          sponsored={sponsored}
          showOverflow={!hideActions && !isOwn}
          overflowPress={showMenu}
        />
      </View>
      <ListCoverBlock shown={shown} origin={origin} />
      <View style={styles.side}>
        <Actions {...props} shown={shown} />
        <CardCommentSection
          item={list}
          type="list"
          {...{ composeEventName, origin, showCommentId, hideAddComment }}
          onPress={() => push('Comments', { list: { ...list }, origin })}
        />
      </View>
    </View>
  );
});

type ActionProps = Pick<Props, 'origin' | 'feedStyleCard' | 'showCommentId'> & { shown: ShownList };

const Actions = observer(function Actions({ shown, origin, feedStyleCard, showCommentId }: ActionProps) {
  const { list, isOwn, count, things } = shown;
  const { commentStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const controls = { list, origin, size: 34 };
  return (
    <View style={styles.actions}>
      {isOwn ? null : <ListBookmarkButton {...controls} />}
      <ListLike {...controls} inactiveColor={Colors.BLACK} />
      <CommentIcon
        {...controls}
        color={Colors.BLACK}
        commentsCount={commentStore.getCommentSection(list).commentsCount}
        includeText={feedStyleCard}
        showCommentId={showCommentId}
      />
      <TouchableButton hitSlop={{ top: 12, bottom: 12 }} style={styles.items} onPress={() => openList(shown, origin)}>
        <Text numberOfLines={1} style={[TextStyles.unlucky, { color: Colors.PRIMARY_BLUE }]}>
          See <Text style={TextStyles.bold}>{count}</Text> {things}
        </Text>
      </TouchableButton>
    </View>
  );
});

const BANDS = { marginHorizontal: 20, borderLeftWidth: 1, borderRightWidth: 1 };

const styles = StyleSheet.create({
  card: { paddingVertical: 24 },
  side: { paddingHorizontal: 16 },
  author: { marginBottom: 16 },
  short: { lineHeight: 28, marginTop: 12 },
  long: { lineHeight: 24, marginTop: 12 },
  above: { ...BANDS, height: 16, marginTop: 16, borderTopWidth: 1 },
  below: { ...BANDS, minHeight: 48, paddingHorizontal: 12, borderBottomWidth: 1, justifyContent: 'center' },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 47 },
  items: { flexShrink: 1, marginLeft: 'auto' },
});

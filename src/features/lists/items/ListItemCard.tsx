import { observer } from 'mobx-react-lite';
import { useRef, type ReactNode } from 'react';
import { Image, Keyboard, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { ComposeEvent } from '@/core/events';
import { nameOf } from '@/core/nameOf';
import { idOf } from '@/core/refs';
import type { List } from '@/core/types';
import { CardCommentSection } from '@/features/comments/components/CardCommentSection';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { LargeItemViewStars } from '@/features/items/components/views/LargeItemViewStars';
import { openItem } from '@/features/items/components/views/openItem';
import { SimpleItemView } from '@/features/items/components/views/SimpleItemView';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { traits } from '@/records/lists/traits';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TextLink } from '@/ui/kit/text/TextLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { ownerOf } from '../components/shownList';
import { ListTip, type ListItem } from './ListTip';
import { RatedBy } from './RatedBy';

interface Props {
  item: ListItem;
  list: List;
  origin?: string;
  composeEventName?: ComposeEvent;
  /** Hides the item's menu. */
  isEmbedded?: boolean;
  /** Id of the comment that the page was opened for. */
  showCommentId?: string;
  style?: StyleProp<ViewStyle>;
}

interface LiveProps extends Props {
  /** Called when the list's owner wants to edit their tip. */
  onEditTip?(item: ListItem): void;
  /** Leaves "Hide" and "Mute" out of the menu. */
  isPersonal?: boolean;
}

export const ListItemCard = observer(function ListItemCard(props: Props) {
  const { item, list, origin, style } = props;
  return (
    <Card {...props} style={[styles.card, style]}>
      <ItemPressArea {...{ item, list, origin }}>
        <LargeItemViewStars {...{ item, list, origin }} style={styles.row} />
      </ItemPressArea>
      <ListTip tip={item.listTip} />
    </Card>
  );
});

export const ListItemCardLive = observer(function ListItemCardLive({ onEditTip, ...props }: LiveProps) {
  const { item, list, origin, composeEventName, showCommentId } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <Card {...props}>
      <ItemPressArea {...{ item, list, origin }}>
        <LargeItemViewStars {...{ item, list, origin }} disableRecBy style={styles.liveRow} />
      </ItemPressArea>
      <View style={styles.side}>
        <RatedBy item={item} />
      </View>
      <ListTip tip={item.listTip}>
        {onEditTip && traits.isOwn(list) ? (
          <TextLink
            style={[TextStyles.small, styles.edit, { color: Colors.PRIMARY_BLUE }]}
            onPress={() => onEditTip(item)}
          >
            Edit
          </TextLink>
        ) : null}
      </ListTip>
      <Comments {...{ item, list, origin, composeEventName, showCommentId }} />
    </Card>
  );
});

/** An item on the Comments tab of a list. */
export const ListItemCommentCard = observer(function ListItemCommentCard(props: Props) {
  const { item, list, origin, composeEventName, showCommentId, style } = props;
  return (
    <View style={[styles.comment, style]}>
      <SimpleItemView {...{ item, list, origin }} />
      <ListTip tip={item.listTip} />
      <Comments {...{ item, list, origin, composeEventName, showCommentId }} />
    </View>
  );
});

type CommentsProps = Pick<Props, 'item' | 'list' | 'origin' | 'composeEventName' | 'showCommentId'>;

const Comments = ({ item, list, ...look }: CommentsProps) => (
  <CardCommentSection
    {...look}
    item={item}
    type="item"
    list={list}
    style={styles.side}
    onPress={() => push('Comments', { item, list, origin: look.origin })}
  />
);

/**
 * Opens the item when pressed outside the row's controls, or closes the on-screen keyboard if it's open. This isn't a
 * button, because it contains buttons: keyboard and screen reader users press the poster instead.
 */
function ItemPressArea({
  item,
  list,
  origin,
  children,
}: Pick<Props, 'item' | 'list' | 'origin'> & { children: ReactNode }) {
  const wasWriting = useRef(false);
  return (
    <Pressable
      tabIndex={-1}
      accessible={false}
      onPressIn={() => void (wasWriting.current = Keyboard.isVisible())}
      onPress={() => (wasWriting.current ? Keyboard.dismiss() : openItem(item, { list, origin }))}
    >
      {children}
    </Pressable>
  );
}

function Card({ item, list, isPersonal = false, isEmbedded, style, children }: LiveProps & { children: ReactNode }) {
  const { itemStore } = useStores();
  const { Colors } = useTheme().Theme;

  const showMenu = () => {
    const { sourceUser } = item;
    const adder = idOf(sourceUser);
    const isAdder = adder === session.userId;
    const about = {
      user: isAdder ? session.user : ownerOf(list),
      category: checks.getProperCategory(item.categories?.[0] ?? ''),
      ...(list.live ? { isInLiveList: true } : { list }),
    };
    if (isPersonal || isAdder || traits.isOwn(list)) {
      // The user's own record contains the review, and the list's copy says who added the item.
      FeedbackHelper.showPersonalFeedbackOptions({ ...about, item: { ...itemStore.getItem(item), sourceUser } });
    } else {
      // Hide or report the list owner's copy of the item, not the user's own record of it.
      FeedbackHelper.showFeedbackOptions({ ...about, item: { ...item } });
    }
  };

  return (
    <View style={[{ backgroundColor: Colors.WHITE }, style]}>
      {children}
      {isEmbedded ? null : (
        <TouchableButton aria-label={`More about ${nameOf(item)}`} hitSlop={8} style={styles.menu} onPress={showMenu}>
          <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={Colors.BLACK} style={styles.dots} />
        </TouchableButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 16 },
  // Leaves space for the menu button.
  row: { paddingTop: 0, paddingLeft: 16, paddingRight: 32 },
  liveRow: { marginBottom: 20, paddingLeft: 16, paddingRight: 32 },
  comment: { padding: 8 },
  side: { marginHorizontal: 16 },
  edit: { alignSelf: 'flex-end', paddingVertical: 4, marginRight: 12 },
  menu: { position: 'absolute', top: 2, right: 4 },
  dots: { width: 40, height: 40 },
});

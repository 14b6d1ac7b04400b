import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { items } from '@/analytics/tracking/items';
import { reactions } from '@/analytics/tracking/reactions';
import { ItemService } from '@/api/ItemService';
import { UserService } from '@/api/UserService';
import { usePressGuard } from '@/core/pressGuard';
import type { ShownItem } from '@/core/ShownItem';
import type { Item } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { missingReach } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** Somebody's post of an item. */
  item?: ShownItem;
  /** Hears of every change of the post, those that are taken back included. */
  onItemFieldsUpdate?: (fields: Pick<ShownItem, 'likes' | 'actionDate'>) => void;
  origin?: string;
  size?: number;
  activeColor?: string;
  inactiveColor?: string;
  style?: StyleProp<ViewStyle>;
  /** "3 likes" instead of "3". */
  includeText?: boolean;
}

const FEEDS = ['Feed', 'Profile-Feed'];

/** The heart of a post in a feed, and how many like it. */
export function ItemLike(props: Props) {
  const { item = {}, onItemFieldsUpdate, origin, size = 34, style, includeText = false } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const { activeColor = Colors.DRAGONFRUIT, inactiveColor = Colors.BLACK } = props;
  const [likes, setLikes] = useState(item.likes ?? []);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const reach = missingReach(size);
  const hasLiked = likes.includes(session.userId);
  const show = (next: string[]) => {
    setLikes(next);
    onItemFieldsUpdate?.({ likes: next });
  };

  // The next tap counts once this one has been answered.
  const toggle = usePressGuard(
    () =>
      new Promise<void>((resolve) => {
        const likesNow = !hasLiked;
        show(likesNow ? [...likes, session.userId] : likes.filter((id) => id !== session.userId));
        const answer = (error: unknown, post?: Item | null) => {
          resolve();
          if (!isOpen.current) return;
          if (error || !post) return show(likes);
          const report = { item, origin, addTipContext: FEEDS.includes(origin ?? '') };
          if (likesNow) {
            items.likedItem(report);
            UserService.logInfluence(item);
          } else reactions.unlikedItem(report);
          onItemFieldsUpdate?.({ likes: (post as ShownItem).likes, actionDate: post.actionDate });
        };
        if (likesNow) ItemService.like(item._id, answer);
        else ItemService.unlike(item._id, answer);
      }),
    0,
  );

  return (
    <View style={[styles.row, style]}>
      <TouchableButton
        aria-label="Like"
        aria-pressed={hasLiked}
        hitSlop={{ top: reach, bottom: reach, left: 2 * reach, right: 2 }} // the number is near
        onPress={() => toggle()}
      >
        <Image
          source={hasLiked ? ZephrinImages.HeartActiveIcon : ZephrinImages.HeartInactiveIcon}
          alt=""
          tintColor={hasLiked ? activeColor : inactiveColor}
          style={{ width: size, height: size }}
        />
      </TouchableButton>
      {likes.length ? (
        <TouchableButton hitSlop={{ top: 14, bottom: 14, right: 8 }} onPress={() => push('Likes', { likes })}>
          <Text style={[TextStyles.unlucky, TextStyles.bold, { color: Colors.TEXT_BLACK_SOFT }]}>
            {includeText ? (likes.length === 1 ? '1 like' : `${likes.length} likes`) : likes.length}
          </Text>
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });

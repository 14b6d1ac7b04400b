import { useRef, useState, type Ref } from 'react';
import {
  Image,
  StyleSheet,
  Text,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { useNewestOnly } from '@/core/newestOnly';
import { NumberHelper } from '@/core/NumberHelper';
import type { List } from '@/core/types';
import { followersAfter, isFollower, type Follower } from '@/features/lists/isFollower';
import { toggleSave } from '@/features/lists/toggleSave';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  list?: Omit<List, 'followers'> & { followers?: Follower[] };
  /** Hears who has saved the list, once the server has taken the change. */
  onBookmarkUpdate?: (change: { followers: Follower[] }) => void;
  origin?: string;
  activeIcon?: ImageSourcePropType;
  inactiveIcon?: ImageSourcePropType;
  size?: number;
  activeColor?: string;
  inactiveColor?: string;
  textColor?: string;
  /** Leaves out how many people have saved it. */
  disableText?: boolean;
  style?: StyleProp<ViewStyle>;
  viewRef?: Ref<View>;
  onLayout?: ViewProps['onLayout'];
}

/** Saves somebody's list, and tells how many have. */
export const ListBookmarkButton = (props: Props) => <OfOneList key={props.list?._id} {...props} />;

function OfOneList({ list, onBookmarkUpdate, origin = 'Unknown', size = 45, ...look }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [saved, setSaved] = useState(() => isFollower(list));
  /** What the server has said last. */
  const confirmed = useRef(saved);
  const newest = useNewestOnly();
  const followers = list?.followers ?? [];

  const press = async () => {
    if (!list) return;
    const wanted = !saved;
    setSaved(wanted);
    const settle = newest(() => setSaved(confirmed.current));
    const reply = await toggleSave(list as List, wanted, origin);
    if (reply) confirmed.current = wanted;
    settle();
    if (!reply) return;
    onBookmarkUpdate?.({ followers: followersAfter(followers, wanted) });
  };

  const tint = saved ? (look.activeColor ?? Colors.KV_ORANGE) : (look.inactiveColor ?? Colors.BLACK);
  const icon = saved
    ? (look.activeIcon ?? ZephrinImages.BookmarkActiveIcon)
    : (look.inactiveIcon ?? ZephrinImages.BookmarkInactiveIcon);

  return (
    <View ref={look.viewRef} style={[styles.row, look.style]} onLayout={look.onLayout}>
      <TouchableButton aria-label="Save list" aria-pressed={saved} onPress={press}>
        <Image source={icon} alt="" tintColor={tint} style={{ width: size, height: size }} />
      </TouchableButton>
      {!look.disableText && followers.length ? (
        <TouchableButton
          aria-label={`Saved by ${followers.length}`}
          hitSlop={{ right: 12 }}
          style={styles.count}
          onPress={() => push('Likes', { title: 'My Stuff', likes: followers })}
        >
          <Text style={[TextStyles.regular, TextStyles.bold, { color: look.textColor ?? tint }]}>
            {NumberHelper.abbreviateNumber(followers.length)}
          </Text>
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  count: { minWidth: 32, minHeight: 44, justifyContent: 'center' },
});

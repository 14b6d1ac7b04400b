import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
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
import { NumberHelper } from '@/core/NumberHelper';
import { usePressGuard } from '@/core/pressGuard';
import type { List } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { unblockedIdsIn } from '@/records/knownPeople';
import { lists } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { missingReach } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  list?: List;
  /** Called after the server has confirmed the change. */
  onBookmarkUpdate?: (change: Pick<List, 'followers'>) => void;
  origin?: string;
  activeIcon?: ImageSourcePropType;
  inactiveIcon?: ImageSourcePropType;
  size?: number;
  activeColor?: string;
  inactiveColor?: string;
  textColor?: string;
  /** Hides the number of saves. */
  disableText?: boolean;
  style?: StyleProp<ViewStyle>;
  viewRef?: Ref<View>;
  onLayout?: ViewProps['onLayout'];
}

export const ListBookmarkButton = observer(function ListBookmarkButton({ size = 45, ...props }: Props) {
  const { onBookmarkUpdate, origin = 'Unknown', ...look } = props;
  const { listStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const list = lists.of(props.list);
  const saved = listStore.isSaved(list);
  const followers = unblockedIdsIn(list?.followers);
  const reach = missingReach(size);

  const press = usePressGuard(() => {
    if (!list) return;
    void listStore.toggleSave(list, !listStore.isSaved(list), origin).then((reply) => {
      if (reply) onBookmarkUpdate?.({ followers: lists.of(list).followers });
    });
  });

  const tint = saved ? (look.activeColor ?? Colors.KV_ORANGE) : (look.inactiveColor ?? Colors.BLACK);
  const icon = saved
    ? (look.activeIcon ?? ZephrinImages.BookmarkActiveIcon)
    : (look.inactiveIcon ?? ZephrinImages.BookmarkInactiveIcon);

  return (
    <View ref={look.viewRef} style={[styles.row, look.style]} onLayout={look.onLayout}>
      <TouchableButton
        aria-label="Save list"
        aria-pressed={saved}
        hitSlop={{ top: reach, bottom: reach, left: reach }}
        onPress={press}
      >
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
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  count: { minWidth: 32, minHeight: 44, justifyContent: 'center' },
});

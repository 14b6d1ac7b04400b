import { observer } from 'mobx-react-lite';
import { useState, type Ref } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  type View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { UserService } from '@/api/UserService';
import type { Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';
import { RatingHelper } from '../RatingHelper';
import { useMark } from './useMark';

interface Props {
  item?: Item;
  onBookmarkUpdate?: (saved: boolean) => void;
  /**
   * Replaces the button's own action. Once the user has pressed the button, it displays their choice instead of the
   * stored state.
   */
  cbHandlePress?: (saved: boolean) => void;
  silent?: boolean;
  activeIcon?: ImageSourcePropType;
  inactiveIcon?: ImageSourcePropType;
  activeColor?: string;
  inactiveColor?: string;
  size?: number;
  elevation?: number;
  style?: StyleProp<ViewStyle>;
  viewRef?: Ref<View>;
  onLayout?: ViewProps['onLayout'];
}

export const BookmarkButton = observer(function BookmarkButton({ item = {}, size = 48, ...props }: Props) {
  const { onBookmarkUpdate, cbHandlePress, silent, elevation } = props;
  const { Colors } = useTheme().Theme;
  const [chosen, setChosen] = useState<boolean>();
  const mark = useMark(item);
  const isSaved = (cbHandlePress && chosen) ?? !!(itemRecords.hasItem(item) && itemRecords.getItem(item)?.bookmarked);

  const press = () => {
    if (cbHandlePress) {
      setChosen(!isSaved);
      return cbHandlePress(!isSaved);
    }
    UserService.logInfluence(item);
    if (!isSaved && !silent) RatingHelper.promptRateIfNeeded({ savedCount: ++RatingHelper.savedCount });
    onBookmarkUpdate?.(!isSaved);
    mark('bookmarked', !isSaved, isSaved ? {} : { with: { inProgress: false, doneIt: false } });
  };

  return (
    <TouchableButton
      ref={props.viewRef}
      aria-label={isSaved ? 'Saved' : 'Save'}
      aria-pressed={isSaved}
      activeOpacity={1}
      style={[touchArea(8), { elevation }, props.style]}
      onPress={press}
      onLayout={props.onLayout}
    >
      <Image
        source={
          isSaved
            ? (props.activeIcon ?? ZephrinImages.BookmarkActiveIcon)
            : (props.inactiveIcon ?? ZephrinImages.BookmarkInactiveIcon)
        }
        alt=""
        resizeMode="contain"
        tintColor={isSaved ? (props.activeColor ?? Colors.KV_ORANGE) : (props.inactiveColor ?? Colors.BLACK)}
        style={{ width: size, height: size }}
      />
    </TouchableButton>
  );
});

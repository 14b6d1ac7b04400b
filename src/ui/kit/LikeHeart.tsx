import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { NumberHelper } from '@/core/NumberHelper';
import { usePressGuard } from '@/core/pressGuard';
import { withNoun } from '@/core/withNoun';
import { push } from '@/nav/navigationRef';
import { unblockedIdsIn } from '@/records/knownPeople';
import { type Liked, isLiked } from '@/records/likes';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';
import { missingReach } from './touchArea';

export interface HeartLook {
  size?: number;
  activeColor?: string;
  inactiveColor?: string;
  textColor?: string;
  /** Displays "3 likes" instead of "3". */
  includeText?: boolean;
  /** Hides the number of likes. */
  disableText?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface Props extends HeartLook {
  record: Liked;
  /**
   * Whether the record is a list. If so, the number of likes is abbreviated ("1.2K") and has the color of the heart.
   */
  isOfList?: boolean;
  onToggle(likesNow: boolean): void;
}

/** A like button for a record, next to the number of likes. Pressing the number shows who liked the record. */
export const LikeHeart = observer(function LikeHeart(props: Props) {
  const { record, onToggle, size = 34, activeColor, inactiveColor, includeText = false, isOfList, style } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const likes = unblockedIdsIn(record.likes);
  const likesNow = isLiked(record);
  const tint = likesNow ? (activeColor ?? Colors.DRAGONFRUIT) : (inactiveColor ?? Colors.BLACK);
  const toggle = usePressGuard(() => onToggle(!likesNow));
  const words = withNoun(likes.length, 'like');
  const reach = missingReach(size);
  return (
    <View style={[styles.row, style]}>
      <TouchableButton
        aria-label="Like"
        aria-pressed={likesNow}
        // Extend the touch target less on the right, where the number is another button.
        hitSlop={{ top: reach, bottom: reach, left: 2 * reach, right: 2 }}
        onPress={() => toggle()}
      >
        <Image
          source={likesNow ? ZephrinImages.HeartActiveIcon : ZephrinImages.HeartInactiveIcon}
          alt=""
          tintColor={tint}
          style={{ width: size, height: size }}
        />
      </TouchableButton>
      {likes.length && !props.disableText ? (
        <TouchableButton
          aria-label={words}
          hitSlop={{ top: 14, bottom: 14, left: 2, right: 8 }}
          onPress={() => push('Likes', { likes })}
        >
          <Text
            style={[
              TextStyles.unlucky,
              TextStyles.bold,
              { color: props.textColor ?? (isOfList ? tint : Colors.TEXT_BLACK_SOFT) },
            ]}
          >
            {includeText ? words : isOfList ? NumberHelper.abbreviateNumber(likes.length) : likes.length}
          </Text>
        </TouchableButton>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });

import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { FeaturedRating } from '@/core/FullItem';
import { getShortName } from '@/core/personNames';
import type { Item } from '@/core/types';
import { screens } from '@/nav/screens';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

/** Ratings by people whom the user follows. */
export interface NetworkRatings {
  featuredRatings?: FeaturedRating[];
}

interface Props {
  item: Item;
  networkItemRatings?: NetworkRatings | null;
  avatarStyle?: StyleProp<ViewStyle>;
  textColor?: string;
  origin?: string;
}

const MAX_AVATARS = 3;

export function NetworkRatedDisplay({ item, networkItemRatings, avatarStyle, textColor, origin }: Props) {
  const { TextStyles, Colors } = useTheme().Theme;
  const ratings = networkItemRatings?.featuredRatings ?? [];
  const isOwn = ({ sourceUser }: (typeof ratings)[number]) => sourceUser?._id === session.userId;
  const faces = ratings.slice(0, MAX_AVATARS).filter((rating) => rating.sourceUser && !isOwn(rating));
  if (!faces.length) return null;
  const others = ratings.length - MAX_AVATARS - (ratings.some(isOwn) ? 1 : 0);
  const text = [TextStyles.small, { color: textColor ?? Colors.SEMI_DARK_GREY }];

  return (
    <TouchableButton
      aria-label={`Rated by ${faces.map(({ sourceUser }) => getShortName(sourceUser ?? {})).join(', ')}`}
      hitSlop={{ top: 19 }} // only at the top, because there are often buttons below
      style={styles.row}
      onPress={() => screens.showItemCommentTray({ item, networkItemRatings, origin })}
    >
      <Text style={text}>Rated by </Text>
      {faces.map(({ sourceUser }, index) => (
        <View key={sourceUser?._id} style={index > 0 && styles.overlap}>
          <Avatar user={sourceUser} size={25} style={[styles.face, avatarStyle]} />
        </View>
      ))}
      {others > MAX_AVATARS ? <Text style={text}> + {others}</Text> : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  overlap: { marginLeft: -10 },
  face: { borderWidth: 1, borderColor: DefaultColors.WHITE },
});

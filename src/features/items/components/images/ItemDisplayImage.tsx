import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { itemRecords } from '@/records/items/records';
import { StarIcon } from '@/ui/icons/StarIcon';
import { ItemPoster, type PosterProps } from '@/ui/kit/poster/ItemPoster';
import { DefaultColors } from '@/ui/theme/palettes';
import { ItemDogear, type ActiveStreaming } from './ItemDogear';

interface Props extends Omit<PosterProps, 'children'> {
  /** Hides the label of the streaming service. */
  hideEars?: boolean;
  /** Displays the streaming service's label along the bottom. */
  showBottomEars?: boolean;
  earSize?: number;
  activeStreaming?: ActiveStreaming;
  showUserRating?: boolean;
  /** Whether `item` is another user's record. If so, `showUserRating` displays that user's rating. */
  isOthers?: boolean;
}

const UserRating = observer(function UserRating({ item, isOthers }: Pick<Props, 'item' | 'isOthers'>) {
  const rating = (isOthers ? item : itemRecords.getItem(item))?.rating;
  if (!rating) return null;
  return (
    <View
      role="img"
      aria-label={`${isOthers ? 'Rating' : 'Your rating'}: ${rating} of 5`}
      style={[StyleSheet.absoluteFill, styles.overlay]}
    >
      <Gradient colors={SHADE} locations={[0.6451, 0.9183]} style={StyleSheet.absoluteFill} />
      <View style={styles.rating}>
        <StarIcon size={16} color={DefaultColors.WHITE} />
        <Text style={styles.number}>{rating}</Text>
      </View>
    </View>
  );
});

const SHADE = ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.9)'] as const;

const styles = StyleSheet.create({
  overlay: { pointerEvents: 'none' },
  rating: { position: 'absolute', left: 8, bottom: 8, flexDirection: 'row', alignItems: 'center', gap: 4 },
  number: { fontFamily: 'Inter', fontSize: 14, fontWeight: '600', color: DefaultColors.WHITE },
});

export function ItemDisplayImage({
  hideEars,
  showBottomEars,
  earSize,
  activeStreaming,
  showUserRating,
  isOthers,
  ...poster
}: Props) {
  const { item } = poster;
  return (
    <>
      <ItemPoster {...poster}>{showUserRating ? <UserRating item={item} isOthers={isOthers} /> : null}</ItemPoster>
      {hideEars ? null : (
        <ItemDogear
          item={item}
          activeStreaming={activeStreaming}
          height={earSize}
          position={showBottomEars ? 'bottom' : 'top'}
        />
      )}
    </>
  );
}

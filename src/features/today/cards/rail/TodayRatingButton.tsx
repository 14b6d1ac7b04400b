import { observer } from 'mobx-react-lite';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ButtonText, RailButton } from './RailColumn';

interface Props {
  item: Item & { sponsored?: boolean };
  userItem: Item;
  onPress(): void;
}

const GOLD = '#FFB45C';

export const TodayRatingButton = observer(function TodayRatingButton({ item, userItem, onPress }: Props) {
  const { rating } = userItem;
  const { averageRating, sponsored } = item;
  return (
    <RailButton
      label={rating ? `Your rating: ${rating} of 5` : 'Rate'}
      icon={rating ? ZephrinImages.TodayIconGoldStar : ZephrinImages.TodayIconStar}
      width={32}
      reach={8}
      above={8}
      activeOpacity={Constants.ITEM_ACTION_OPACITY}
      onPress={onPress}
    >
      {sponsored ? null : rating ? (
        <ButtonText iconText={`${rating}/5`} style={{ color: GOLD }} />
      ) : averageRating ? (
        <ButtonText iconText={`${averageRating} / 5`} />
      ) : null}
    </RailButton>
  );
});

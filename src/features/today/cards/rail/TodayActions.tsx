import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { PreferenceService } from '@/api/PreferenceService';
import { Constants } from '@/core/Constants';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { giveFeedback } from '@/features/items/components/menus/giveFeedback';
import type { NetworkRatings } from '@/features/items/components/ratings/NetworkRatedDisplay';
import { itemSharing } from '@/features/sharing/itemSharing';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { itemRecords } from '@/records/items/records';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { RailButton, RailColumn, RailMenuButton } from './RailColumn';
import { TodayRatingButton } from './TodayRatingButton';
import { TodaySaveButton, type SaveControls } from './TodaySaveButton';

interface Props {
  item: Item & { sponsored?: boolean };
  onItemActedOn?: (item?: Item) => void;
  networkItemRatings?: NetworkRatings;
  extraTrackingProps?: object;
  /** Hides the rating button. */
  addToListOnly?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<SaveControls>;
}

export const TodayActions = observer(function TodayActions(props: Props) {
  const { item, onItemActedOn, networkItemRatings, extraTrackingProps = {}, addToListOnly, style, ref } = props;
  const { todayStore } = useStores();
  const origin = todayStore.todayOrigin;
  const own = itemRecords.getItem(item) ?? item;
  const params = { item: own, origin, extraTrackingProps, onItemActedOn };

  const share = () => {
    if (!item._id && !item.thirdPartyId) return;
    const shared = itemRecords.hasItem(item) ? own : identity.cleanItem(item);
    itemSharing.showItemSharePreviewTray({ item: shared, origin });
  };

  return (
    <RailColumn style={style}>
      <TodaySaveButton {...params} ref={ref} onPress={() => push('AddToListModal', params)} />
      {addToListOnly ? null : (
        <TodayRatingButton item={item} userItem={own} onPress={() => push('StarRatingModal', params)} />
      )}
      <RailButton
        label="Comments"
        icon={ZephrinImages.TodayIconComments}
        below={6}
        onPress={() => screens.showItemCommentTray({ ...params, networkItemRatings })}
      />
      <RailButton label="Share" icon={ZephrinImages.TodayIconShare} above={2} below={8} onPress={share} />
      <RailMenuButton
        label="Give feedback"
        onPress={() =>
          giveFeedback({
            options: Constants.TODAY_FEEDBACK_OPTIONS,
            subject: { item },
            todayType: 'Recommendation',
            onIrrelevant() {
              // Keeps the server from suggesting the title again.
              PreferenceService.dismissItem(item.categories?.[0], item.thirdPartyId);
              todayStore.forgetTitle(item);
            },
          })
        }
      />
    </RailColumn>
  );
});

import { observer } from 'mobx-react-lite';
import { itemEvents } from '@/analytics/events/items';
import { serviceHooks } from '@/api/serviceHooks';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { RatingHelper } from '../RatingHelper';
import { offerComment, type ItemButtonProps } from './buttonProps';
import { ItemActionWrapper } from './ItemActionWrapper';
import { useMark } from './useMark';

export const NewRecommendButton = observer(function NewRecommendButton(props: ItemButtonProps) {
  const { item, onValueUpdate, origin, extraTrackingProps, silent = false } = props;
  const { Colors } = useTheme().Theme;
  const mark = useMark(item, onValueUpdate);
  const isActive = !!item.recommended;

  const press = () => {
    const report = { item, origin, extraProps: extraTrackingProps };
    if (isActive) {
      itemEvents.unrecommendedItem(report);
      return mark('recommended', false, { done: OnboardingManager.checkRecommendStatus });
    }
    itemEvents.recommendedItem(report);
    if (!silent) {
      RatingHelper.promptRateIfNeeded({ recommendCount: ++RatingHelper.recommendCount });
      if (item.categories?.[0] === 'Shows') serviceHooks.offerNotifications(item);
    }
    mark('recommended', true, {
      with: {
        disliked: false,
        suggestionBased: silent,
        // Without this field, the server would mark the liked item as done.
        doneIt: !!item.doneIt,
        ...(item.club && !silent && { club: item.club }),
      },
      isSilent: silent,
      done() {
        if (silent) return;
        offerComment(props, 'like');
        OnboardingManager.checkRecommendStatus();
      },
    });
  };

  return (
    <ItemActionWrapper
      iconScale={0.52}
      activeText="Liked"
      inactiveText="Liked"
      activeIcon={ZephrinImages.ThumbsUpActive}
      inactiveIcon={ZephrinImages.ThumbsUpInactive}
      activeBackgroundColor={Colors.PERSIMMON}
      inactiveBackgroundColor={Colors.WHITE}
      {...props}
      activeIconColor={props.activeIconColor ?? DefaultColors.WHITE}
      inactiveIconColor={props.inactiveIconColor ?? Colors.BLACK}
      isActive={isActive}
      onPress={props.onPress ?? press}
    />
  );
});

import { observer } from 'mobx-react-lite';
import { itemEvents } from '@/analytics/events/items';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { offerComment, type ItemButtonProps } from './buttonProps';
import { ItemActionWrapper } from './ItemActionWrapper';
import { useMark } from './useMark';

export const DislikeButton = observer(function DislikeButton(props: ItemButtonProps) {
  const { item, onValueUpdate, origin, extraTrackingProps } = props;
  const { Colors } = useTheme().Theme;
  const mark = useMark(item, onValueUpdate);
  const isActive = !!item.disliked;

  const press = () => {
    if (isActive) return mark('disliked', false, { done: OnboardingManager.checkRecommendStatus });
    itemEvents.dislikedItem({ item, origin, extraProps: extraTrackingProps });
    mark('disliked', true, {
      with: { recommended: false },
      done() {
        offerComment(props, 'dislike');
        OnboardingManager.checkRecommendStatus();
      },
    });
  };

  return (
    <ItemActionWrapper
      iconScale={0.52}
      activeText="Disliked"
      inactiveText="Disliked"
      activeIcon={ZephrinImages.ThumbsDownActive}
      inactiveIcon={ZephrinImages.ThumbsDownInactive}
      activeBackgroundColor="#676566"
      inactiveBackgroundColor={Colors.WHITE}
      {...props}
      activeIconColor={props.activeIconColor ?? DefaultColors.WHITE}
      inactiveIconColor={props.inactiveIconColor ?? Colors.BLACK}
      isActive={isActive}
      onPress={props.onPress ?? press}
    />
  );
});

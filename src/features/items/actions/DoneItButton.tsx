import { observer } from 'mobx-react-lite';
import { itemEvents } from '@/analytics/events/items';
import type { Item } from '@/core/types';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { ItemButtonProps } from './buttonProps';
import { ItemActionWrapper } from './ItemActionWrapper';
import { useMark } from './useMark';

const LABELS: [string, string][] = [
  ['Shows', 'Seen it'],
  ['Movies', 'Seen it'],
  ['Podcasts', 'Heard it'],
  ['Books', 'Read it'],
  ['Restaurants', 'Been here'],
  ['Places', 'Been here'],
];

const doneLabel = ({ categories }: Item) =>
  LABELS.find(([category]) => Array.isArray(categories) && categories.includes(category))?.[1] ?? 'Seen it';

export const DoneItButton = observer(function DoneItButton(props: ItemButtonProps) {
  const { item, onValueUpdate, origin, extraTrackingProps } = props;
  const { Colors } = useTheme().Theme;
  const mark = useMark(item, onValueUpdate);
  const isActive = !!item.doneIt;

  const press = () => {
    if (isActive) return mark('doneIt', false);
    itemEvents.completedItem({ item, origin, extraProps: extraTrackingProps });
    mark('doneIt', true, { with: { bookmarked: false, inProgress: false } });
  };

  return (
    <ItemActionWrapper
      iconScale={0.62}
      activeText={doneLabel(item)}
      inactiveText={doneLabel(item)}
      activeIcon={ZephrinImages.ItemCheckActive}
      inactiveIcon={ZephrinImages.ItemCheckInactive}
      activeBackgroundColor="#A8A5A5"
      inactiveBackgroundColor={Colors.WHITE}
      disableVariantStyleWhenActive={false}
      {...props}
      activeIconColor={props.activeIconColor ?? DefaultColors.WHITE}
      inactiveIconColor={props.inactiveIconColor ?? Colors.BLACK}
      isActive={isActive}
      onPress={props.onPress ?? press}
    />
  );
});

import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';
import type { ItemButtonProps } from './buttonProps';
import { ItemActionWrapper } from './ItemActionWrapper';

/** Only calls `onValueUpdate`. The parent shares the item. */
export function ShareItButton({ onValueUpdate, ...look }: ItemButtonProps) {
  const { Colors } = useTheme().Theme;
  return (
    <ItemActionWrapper
      iconScale={0.74}
      activeText="Share it"
      activeIcon={ZephrinImages.BoldShareIcon}
      activeBackgroundColor={Colors.WHITE}
      disableVariantStyleWhenActive={false}
      {...look}
      activeIconColor={look.inactiveIconColor ?? Colors.BLACK}
      isActive
      onPress={() => onValueUpdate?.({ sharedIt: true })}
    />
  );
}

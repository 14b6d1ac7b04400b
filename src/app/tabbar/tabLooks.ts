import type { ImageSourcePropType } from 'react-native';
import type { TabName } from '@/nav/tabNames';
import { ZephrinImages } from '@/ui/art/ZephrinImages';

interface TabLook {
  label: string;
  /**
   * Width and height of the icon, in points. Some tabs need a larger size, because their pictures have wider margins.
   */
  size: number;
  icon(focused: boolean): ImageSourcePropType;
}

export const TAB_LOOKS: Record<TabName, TabLook> = {
  Today: {
    label: 'Home',
    size: 24,
    icon: (focused) => (focused ? ZephrinImages.TodayNavHomeActiveIcon : ZephrinImages.TodayNavHomeInactiveIcon),
  },
  Friends: {
    label: 'Friends',
    size: 42,
    icon: (focused) => (focused ? ZephrinImages.CommunityActiveIcon : ZephrinImages.CommunityIcon),
  },
  Community: {
    label: 'Community',
    size: 26,
    icon: (focused) => (focused ? ZephrinImages.CommunityDiamondActiveIcon : ZephrinImages.CommunityDiamondIcon),
  },
  Asks: {
    label: 'Asks',
    size: 27,
    icon: (focused) => (focused ? ZephrinImages.TodayNavAsksActiveIcon : ZephrinImages.TodayNavAsksInactiveIcon),
  },
  'My Stuff': {
    label: 'My Stuff',
    size: 42,
    icon: (focused) => (focused ? ZephrinImages.TodayNavSavesActiveIcon : ZephrinImages.TodayNavSavesInactiveIcon),
  },
};

import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { Image, type StyleProp, type ViewStyle } from 'react-native';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useRerenderAt } from '@/core/useRerenderAt';
import { navigate } from '@/nav/navigationRef';
import { CacheManager } from '@/session/cache/CacheManager';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** "dark" for dark backgrounds. By default the icon follows the app's theme. */
  theme?: string;
  origin?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Storage key for the day on which the user last pressed the icon. Storing a value also emits an event of this name.
 */
const ACTED = 'arcade.acted';
const today = () => dayjs().hour(6).minute(0).second(0).format();

/** A button that opens the arcade. It is highlighted until the arcade has been opened that day. */
export function ArcadeIcon({ theme, origin, style }: Props) {
  const { themeName } = useTheme().Theme;
  const [openedOn, setOpenedOn] = useState<string>();
  useRerenderAt(dayjs().endOf('day').toDate());

  useEffect(() => {
    CacheManager.getItem<{ date?: string }>(ACTED, (stored) => setOpenedOn((known) => known ?? stored?.date));
    const subscription = EventEmitterManager.addListener(null, ACTED, () => setOpenedOn(today()));
    return () => subscription.remove();
  }, []);

  const dark = (theme ?? themeName) === 'dark';
  const source =
    openedOn === today()
      ? ZephrinImages[dark ? 'ArcadeIconDark' : 'ArcadeIcon']
      : ZephrinImages[dark ? 'ArcadeIconDarkFocused' : 'ArcadeIconFocused'];

  return (
    <TouchableButton
      aria-label="Arcade"
      style={style}
      onPress={() => {
        CacheManager.setItem(ACTED, { date: today() });
        navigate('ArcadeHome', { origin });
      }}
    >
      <Image source={source} resizeMode="contain" style={{ width: 26, height: 26, opacity: 0.8 }} />
    </TouchableButton>
  );
}

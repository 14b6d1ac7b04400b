import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ThemeSetting } from '@/core/events';
import { CacheManager } from '@/session/cache/CacheManager';
import { Glyph } from '@/ui/icons/Glyph';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { SettingsPage } from '../components/SettingsPage';

const SYSTEM: ThemeSetting = { id: 'default', name: 'Default (System Settings)' };
const CHOICES: ThemeSetting[] = [SYSTEM, { id: 'dark', name: 'Dark' }, { id: 'light', name: 'Light' }];

export function DarkModeSettings() {
  const { Colors, TextStyles } = useTheme().Theme;
  const [current, setCurrent] = useState(SYSTEM.id);

  useEffect(() => {
    CacheManager.getItem<ThemeSetting>(Constants.THEME_SETTING, (setting) => {
      if (setting) setCurrent((chosen) => (chosen === SYSTEM.id ? setting.id : chosen));
      else CacheManager.setItem(Constants.THEME_SETTING, SYSTEM);
    });
  }, []);

  const choose = (setting: ThemeSetting) => {
    CacheManager.setItem(Constants.THEME_SETTING, setting);
    EventEmitterManager.emit(null, Constants.THEME_SETTING_CHANGE, setting);
    setCurrent(setting.id);
  };

  return (
    <SettingsPage
      head={
        <>
          <Text role="heading" style={[TextStyles.h2, styles.title]}>
            Theme Settings
          </Text>
          <Separator />
        </>
      }
    >
      <View role="radiogroup" aria-label="Theme">
        {CHOICES.map((setting, index) => (
          <View key={setting.id}>
            {index ? <Separator /> : null}
            <TouchableButton
              role="radio"
              aria-label={setting.name}
              aria-checked={setting.id === current}
              style={styles.row}
              onPress={() => choose(setting)}
            >
              <Text style={TextStyles.h5}>{setting.name}</Text>
              {setting.id === current ? <Glyph name="checkCircle" size={20} color={Colors.KV_ORANGE} /> : null}
            </TouchableButton>
          </View>
        ))}
      </View>
    </SettingsPage>
  );
}

DarkModeSettings.navigationOptions = NavigationHeaders.defaultHeader();

export default DarkModeSettings;

const styles = StyleSheet.create({
  title: { paddingVertical: 16 },
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});

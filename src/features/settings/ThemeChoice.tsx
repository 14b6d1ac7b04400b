import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ThemeSetting } from '@/core/events';
import { CacheManager } from '@/session/cache/CacheManager';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

const CHOICES: ThemeSetting[] = [
  { id: 'default', name: 'Default (System Settings)' },
  { id: 'dark', name: 'Dark' },
  { id: 'light', name: 'Light' },
];

/** Light, dark, or as the device has it. */
export function ThemeChoice() {
  const { Colors, TextStyles } = useTheme().Theme;
  const [current, setCurrent] = useState('default');

  useEffect(() => {
    CacheManager.getItem<ThemeSetting>(Constants.THEME_SETTING, (setting) => setting && setCurrent(setting.id));
  }, []);

  const choose = (setting: ThemeSetting) => {
    setCurrent(setting.id);
    CacheManager.setItem(Constants.THEME_SETTING, setting);
    EventEmitterManager.emit(null, Constants.THEME_SETTING_CHANGE, setting);
  };

  return (
    <View role="radiogroup" aria-label="Theme">
      {CHOICES.map((setting) => (
        <TouchableButton
          key={setting.id}
          role="radio"
          aria-label={setting.name}
          aria-checked={setting.id === current}
          style={[styles.row, { borderBottomColor: Colors.ITEM_SEPARATOR }]}
          onPress={() => choose(setting)}
        >
          <Text style={TextStyles.h5}>{setting.name}</Text>
          {setting.id === current ? <Text style={[styles.tick, { color: Colors.PRIMARY_BLUE }]}>✓</Text> : null}
        </TouchableButton>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  tick: { fontSize: 18 },
});

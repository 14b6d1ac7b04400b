import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, Text, View, type LayoutRectangle } from 'react-native';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { TabName } from './profileFeeds';

/** Duration of the animation that moves the indicator to the active tab. */
export const SLIDE_MS = Device.isAndroid() ? 150 : 200;

/** The "Recs" tab, which lists likes, isn't in the bar. Only a route parameter opens it. */
const TABS: { name: TabName; label: string; isOwn?: boolean }[] = [
  { name: 'Activity', label: 'Latest' },
  { name: 'Lists', label: 'Lists' },
  { name: 'Asks', label: 'Asks' },
  { name: 'Vesk', label: 'Vesk', isOwn: true },
];

export const labelOf = (tab: TabName) => TABS.find(({ name }) => name === tab)?.label ?? 'Likes';

interface Props {
  active: TabName;
  /** Adds the Vesk tab. */
  isOwn: boolean;
  onChange(tab: TabName): void;
}

export function ProfileTabBar({ active, isOwn, onChange }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const tabs = TABS.filter((tab) => isOwn || !tab.isOwn);
  const activeIndex = tabs.findIndex(({ name }) => name === active);
  const [row, setRow] = useState<LayoutRectangle>();
  const [position] = useState(() => new Animated.Value(Math.max(activeIndex, 0)));
  useEffect(() => {
    Animated.timing(position, {
      toValue: Math.max(activeIndex, 0),
      duration: SLIDE_MS,
      useNativeDriver: Platform.OS !== 'web',
    }).start();
  }, [position, activeIndex]);

  const width = (row?.width ?? 0) / tabs.length;
  return (
    <View style={[styles.bar, { backgroundColor: Colors.WHITE }]}>
      <View role="tablist" style={styles.row} onLayout={({ nativeEvent }) => setRow(nativeEvent.layout)}>
        {row && activeIndex >= 0 ? (
          <Animated.View
            style={[
              styles.mark,
              { backgroundColor: Colors.ITEM_SEPARATOR, left: (width - MARK_WIDTH) / 2 },
              { transform: [{ translateX: Animated.multiply(position, width) }] },
            ]}
          />
        ) : null}
        {tabs.map(({ name, label, isOwn: isLocked }) => {
          const isActive = name === active;
          const color = isActive ? Colors.BLACK : Colors.BLACK_50;
          return (
            <TouchableButton
              key={name}
              role="tab"
              aria-selected={isActive}
              aria-label={label}
              style={styles.tab}
              onPress={() => onChange(name)}
            >
              {isLocked ? <Glyph name="lock" size={15} color={color} /> : null}
              <Text
                allowFontScaling={false}
                style={[TextStyles.h5, isActive ? TextStyles.weightMedium : { color: Colors.BLACK_65 }]}
              >
                {isLocked ? ` ${label}` : label}
              </Text>
            </TouchableButton>
          );
        })}
      </View>
    </View>
  );
}

const MARK_WIDTH = 80;

const styles = StyleSheet.create({
  bar: { height: 48, paddingHorizontal: Constants.PAGE_SIDE },
  row: { height: 44, flexDirection: 'row' },
  tab: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', bottom: 2, width: MARK_WIDTH, height: 5 },
});

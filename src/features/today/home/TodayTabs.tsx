import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { LayoutAnimation, Platform, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { useStores } from '@/features/stores/StoreContext';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const { WHITE, WHITE_60, WHITE_80, BLACK } = DefaultColors;

/** The strip of tabs over the cards. The active one stands in the middle where there is room. */
export const TodayTabs = observer(function TodayTabs() {
  const { todayStore } = useStores();
  const { TextStyles } = useTheme().Theme;
  const { width } = useWindowDimensions();
  const row = useRef<ScrollView>(null);
  const frames = useRef<Record<string, { x: number; width: number }>>({});
  const { tabs, tabsKey, activeTab, loadingGenreTabData } = todayStore;

  useEffect(() => {
    if (Platform.OS === 'ios') LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
  }, [tabsKey]);

  useEffect(() => {
    const frame = frames.current[activeTab];
    if (frame) row.current?.scrollTo({ x: frame.x - width / 2 + frame.width / 2, animated: true });
  }, [activeTab, loadingGenreTabData, width]);

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {tabs.map(({ id, title, removable }) => {
        const active = todayStore.isTabActive(id);
        return (
          <View
            key={id}
            style={[styles.pill, active && styles.active]}
            onLayout={({ nativeEvent }) => void (frames.current[id] = nativeEvent.layout)}
          >
            <TouchableButton
              aria-pressed={active}
              style={styles.touch}
              onPress={() => todayStore.setActiveTab(id, true)}
            >
              <Text
                numberOfLines={1}
                style={[TextStyles.regular, TextStyles.semiBold, { color: active ? WHITE : WHITE_80 }]}
              >
                {title}
              </Text>
            </TouchableButton>
            {removable ? (
              <TouchableButton
                aria-label={`Close ${title}`}
                style={[styles.touch, styles.close]}
                onPress={() =>
                  todayStore.removeDrillDownTab(id, { filter: title, origin: `${todayStore.todayOrigin} | Banner` })
                }
              >
                <CancelIcon />
              </TouchableButton>
            ) : null}
          </View>
        );
      })}
    </ScrollView>
  );
});

const CancelIcon = () => (
  <Svg width={16} height={16} viewBox="0 0 16 16">
    <Circle cx={8} cy={8} r={7} fill={WHITE} />
    <Path d="M5.5 5.5l5 5m0-5l-5 5" stroke={BLACK} strokeWidth={1.5} strokeLinecap="round" />
  </Svg>
);

const styles = StyleSheet.create({
  // Reaches up into the gap above the pills, so that they are easy to hit.
  strip: { flexGrow: 0, height: 44, marginTop: -12 },
  row: { paddingHorizontal: 16, gap: 4, alignItems: 'flex-end' },
  pill: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  active: { borderColor: WHITE_60 },
  touch: {
    height: 44,
    marginTop: -12,
    paddingTop: 12,
    paddingHorizontal: 12,
    marginHorizontal: -12,
    justifyContent: 'center',
  },
  close: { paddingLeft: 6, marginLeft: -6 },
});

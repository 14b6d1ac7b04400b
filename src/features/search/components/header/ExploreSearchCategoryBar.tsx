import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Keyboard, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { colorOfTab, type CategoryTab } from './tabs';

export interface CategoryBarProps<Tab extends CategoryTab> {
  categories: readonly Tab[];
  activeCategory: Tab;
  onCategoryChange(tab: NoInfer<Tab>): void;
  /** Titles of the tabs that have new content. */
  activeCategoryPips?: ReadonlySet<string>;
  /**
   * Fills the window with the tabs, which have the same width if all titles fit. Without this, each tab is as wide as
   * its title, and the row scrolls.
   */
  isFullWidth?: boolean;
}

/** Space to the left of the active tab after scrolling, so that the previous tab stays visible. */
const PREVIOUS_TAB_WIDTH = 140;
/** In narrower windows, a third of the row is too small for "TV & Movies". */
const MIN_EQUAL_WIDTH = 360;
const MOVE = { duration: 500, easing: Easing.inOut(Easing.ease), useNativeDriver: false };

export function ExploreSearchCategoryBar<Tab extends CategoryTab>(props: CategoryBarProps<Tab>) {
  const { categories, activeCategory, onCategoryChange, activeCategoryPips, isFullWidth } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const isNarrow = useWindowDimensions().width < MIN_EQUAL_WIDTH;
  const [places, setPlaces] = useState<Readonly<Record<string, { x: number; width: number }>>>({});
  const place = places[activeCategory.title];
  const at = Math.max(
    categories.findIndex(({ title }) => title === activeCategory.title),
    0,
  );

  const scroll = useRef<ScrollView>(null);
  const [line] = useState(() => ({
    x: new Animated.Value(0),
    width: new Animated.Value(0),
    color: new Animated.Value(at),
    isPlaced: false,
  }));
  useEffect(() => {
    if (!place) return;
    const duration = line.isPlaced ? MOVE.duration : 0;
    line.isPlaced = true;
    Animated.parallel([
      Animated.timing(line.x, { ...MOVE, duration, toValue: place.x }),
      Animated.timing(line.width, { ...MOVE, duration, toValue: place.width }),
      Animated.timing(line.color, { ...MOVE, duration, toValue: at }),
    ]).start();
    scroll.current?.scrollTo({ x: place.x - PREVIOUS_TAB_WIDTH, animated: duration > 0 });
  }, [line, place, at]);

  const backgroundColor = line.color.interpolate({
    // `interpolate` needs at least two values, but a row may have a single tab.
    inputRange: [...categories.keys(), categories.length],
    outputRange: [...categories.map(colorOfTab), colorOfTab(activeCategory)],
  });
  const row = (
    <View role="tablist" style={[styles.row, isFullWidth && styles.full]}>
      {categories.map((tab) => {
        const isActive = tab.title === activeCategory.title;
        return (
          <TouchableButton
            key={tab.title}
            role="tab"
            aria-selected={isActive}
            style={[styles.tab, isFullWidth && (isNarrow ? styles.filling : styles.equal)]}
            onLayout={({ nativeEvent: { layout } }) =>
              setPlaces((others) => ({ ...others, [tab.title]: { x: layout.x, width: layout.width } }))
            }
            onPress={() => {
              Keyboard.dismiss();
              if (isActive) return;
              if (!isFullWidth) ignoreSecondTap(); // the row scrolls to the selected tab
              onCategoryChange(tab);
            }}
          >
            <Text numberOfLines={1} style={[TextStyles.h5_5, isActive && TextStyles.bold]}>
              {tab.title}
            </Text>
            {activeCategoryPips?.has(tab.title) ? (
              <View role="img" aria-label="New" style={[styles.pip, { backgroundColor: Colors.DRAGONFRUIT }]} />
            ) : null}
          </TouchableButton>
        );
      })}
      {isFullWidth ? <View style={[styles.rule, { backgroundColor: Colors.GLASS_BLACK_12 }]} /> : null}
      <Animated.View style={[styles.line, { backgroundColor, left: line.x, width: line.width }]} />
    </View>
  );
  return (
    <View style={styles.bar}>
      {isFullWidth ? (
        row
      ) : (
        <ScrollView
          ref={scroll}
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="always"
          onScrollBeginDrag={() => Keyboard.dismiss()}
        >
          {row}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...Columns.grid, paddingTop: 4 },
  row: { flexDirection: 'row', paddingHorizontal: 12 },
  full: { paddingHorizontal: 0, marginHorizontal: Constants.PAGE_SIDE },
  tab: { height: 44, paddingHorizontal: 8, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  equal: { flex: 1, paddingHorizontal: 0 },
  filling: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 0 },
  pip: { width: 6, height: 6, borderRadius: 3, alignSelf: 'flex-start', marginTop: 10, marginLeft: 2 },
  rule: { position: 'absolute', left: 0, right: 0, bottom: 1, height: 2 },
  line: { position: 'absolute', bottom: 0, height: 4, borderRadius: 2 },
});

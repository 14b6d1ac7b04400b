import { useEffect, useState } from 'react';
import { Animated, Image, StyleSheet, Text, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ChevronDownIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { colorOfTab, type CategoryTab } from './tabs';

export interface ActiveFiltersProps {
  activeCategory: CategoryTab;
  activeFilterCount?: number;
  /** Whether the filters are expanded. */
  showSmartFilters?: boolean;
  onSmartFilterToggle(): void;
  onClearFiltersPress(): void;
}

export function ActiveFilters(props: ActiveFiltersProps) {
  const {
    activeFilterCount = 0,
    showSmartFilters = false,
    onSmartFilterToggle,
    onClearFiltersPress,
    activeCategory,
  } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [turn] = useState(() => new Animated.Value(showSmartFilters ? 1 : 0));
  useEffect(() => {
    Animated.timing(turn, { toValue: showSmartFilters ? 1 : 0, duration: 300, useNativeDriver: false }).start();
  }, [turn, showSmartFilters]);
  const toggle = usePressGuard(onSmartFilterToggle, 500);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] });

  return (
    <View style={styles.row}>
      <TouchableButton
        aria-label={activeFilterCount ? `Filter, ${activeFilterCount} on` : 'Filter'}
        aria-expanded={showSmartFilters}
        style={styles.filter}
        onPress={onSmartFilterToggle}
      >
        <Image source={ZephrinImages.FilterIcon} alt="" tintColor={Colors.BLACK} style={styles.picture} />
        <Text style={[TextStyles.h5, TextStyles.semiBold]}>Filter</Text>
        {activeFilterCount ? (
          <View style={[styles.pill, { backgroundColor: colorOfTab(activeCategory) }]}>
            <Text style={[TextStyles.small, TextStyles.semiBold, styles.count]}>{activeFilterCount}</Text>
          </View>
        ) : null}
      </TouchableButton>
      {activeFilterCount ? (
        <TouchableButton aria-label="Clear filters" style={styles.clear} onPress={onClearFiltersPress}>
          <Text style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>Clear</Text>
        </TouchableButton>
      ) : null}
      <View style={styles.room} />
      {/* Duplicates the "Filter" button, so keyboards and screen readers skip it. */}
      <TouchableButton aria-hidden accessible={false} tabIndex={-1} style={styles.caret} onPress={() => toggle()}>
        <Animated.View style={{ transform: [{ rotate }] }}>
          <ChevronDownIcon size={24} color={Colors.BLACK} />
        </Animated.View>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Columns.grid, height: 44, flexDirection: 'row', paddingHorizontal: 12 },
  filter: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 8 },
  picture: { width: 15, height: 15 },
  pill: { minWidth: 20, height: 20, borderRadius: 10, paddingHorizontal: 6, justifyContent: 'center' },
  count: { color: 'white', textAlign: 'center' },
  clear: { paddingHorizontal: 8, justifyContent: 'center' },
  room: { flex: 1 },
  caret: { width: 44, alignItems: 'center', justifyContent: 'center' },
});

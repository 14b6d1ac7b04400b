import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/ui/theme/useTheme';
import { ActiveFilters, type ActiveFiltersProps } from './ActiveFilters';
import { ExploreSearchBox, type SearchBoxProps } from './ExploreSearchBox';
import { ExploreSearchCategoryBar, type CategoryBarProps } from './ExploreSearchCategoryBar';
import { ProductRow, type TabOrigin } from './ProductRow';
import type { CategoryTab } from './tabs';

interface Props<Tab extends CategoryTab> {
  /** Adds the top row of a main tab, with its title and buttons. */
  origin?: TabOrigin;
  search?: SearchBoxProps;
  tabs?: CategoryBarProps<Tab>;
  /** Puts the tabs above the search box. */
  useTopCategoryBar?: boolean;
  filters?: ActiveFiltersProps;
  /** Omits the space for the status bar, because the navigator renders its own header above. */
  isBelowHeader?: boolean;
}

export function ExploreSearchHeader<Tab extends CategoryTab>(props: Props<Tab>) {
  const { origin, search, tabs, useTopCategoryBar, filters, isBelowHeader } = props;
  const { Colors } = useTheme().Theme;
  const insets = useSafeAreaInsets();
  const bar = tabs ? <ExploreSearchCategoryBar {...tabs} /> : null;
  // If the search box comes first, its color continues under the status bar.
  const backgroundColor = !origin && search && !useTopCategoryBar ? Colors.EEEEEE : Colors.WHITE;
  return (
    <View style={{ backgroundColor, paddingTop: isBelowHeader || search?.onBack ? 0 : insets.top }}>
      {origin ? <ProductRow origin={origin} /> : null}
      {useTopCategoryBar ? bar : null}
      {search ? <ExploreSearchBox {...search} /> : null}
      <View style={[styles.below, { backgroundColor: Colors.WHITE }]}>
        {useTopCategoryBar ? null : bar}
        {filters ? <ActiveFilters {...filters} /> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ below: { width: '100%' } });

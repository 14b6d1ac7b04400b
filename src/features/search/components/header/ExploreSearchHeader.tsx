import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/ui/theme/useTheme';
import { ActiveFilters, type ActiveFiltersProps } from './ActiveFilters';
import { ExploreSearchBox, type SearchBoxProps } from './ExploreSearchBox';
import { ExploreSearchCategoryBar, type CategoryBarProps } from './ExploreSearchCategoryBar';
import { ProductRow, type TabOrigin } from './ProductRow';
import type { CategoryTab } from './tabs';

interface Props<Tab extends CategoryTab> {
  /** A main tab's own row: its title and the ways to other places. */
  origin?: TabOrigin;
  search?: SearchBoxProps;
  tabs?: CategoryBarProps<Tab>;
  /** Draws the tabs above the search box. */
  useTopCategoryBar?: boolean;
  filters?: ActiveFiltersProps;
  /** The navigator draws a header above this one, which keeps clear of the system's bar. */
  isBelowHeader?: boolean;
}

/**
 * The head of a page on which one finds things, put together of what the page needs. It keeps nothing: the page has the
 * chosen tab, the text and the filters.
 */
export function ExploreSearchHeader<Tab extends CategoryTab>(props: Props<Tab>) {
  const { origin, search, tabs, useTopCategoryBar, filters, isBelowHeader } = props;
  const { Colors } = useTheme().Theme;
  const insets = useSafeAreaInsets();
  const bar = tabs ? <ExploreSearchCategoryBar {...tabs} /> : null;
  // The band of a search box that comes first reaches under the system's bar.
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

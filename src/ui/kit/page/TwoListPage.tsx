import { useState, type ReactElement, type ReactNode } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { dragArea } from '@/platform/dragArea';
import { Reachable } from '@/platform/Reachable';
import { useTopGround } from '@/ui/theme/barStyle';
import { useTheme } from '@/ui/theme/useTheme';
import type { PageListProps } from './followedList';
import { PageTabs, TABS_HEIGHT } from './PageTabs';
import { useCollapse } from './useCollapse';

interface Tab {
  label: string;
  /** Renders a `PagedList` with these properties. Its content starts below the header. */
  list(props: PageListProps & { contentContainerStyle: ViewStyle; isHidden: boolean }): ReactElement;
}

interface Props {
  tabs: Tab[];
  active: number;
  onChange(tab: number): void;
  header: ReactNode;
  background: ReactNode;
  /** Last line of the header, which stays visible when the header collapses. */
  foot?: ReactNode;
  /** Minimum height of the header. */
  headerHeight: number;
  /** Fixed bar at the top: the back button and the page's actions. */
  bar: ReactNode;
  /** Title in the bar once the header has collapsed. */
  title: ReactNode;
  /** A `FloatingButton` in front of the lists. */
  action?: ReactNode;
  /** Omits the space for the status bar, because the navigator renders its own header above. */
  isBelowHeader?: boolean;
}

const BAR_HEIGHT = 44;

/** A page with a large collapsible header above one or more lists in tabs. */
export function TwoListPage({
  tabs,
  active,
  onChange,
  header,
  background,
  foot,
  headerHeight,
  bar,
  title,
  action,
  isBelowHeader,
}: Props) {
  const { Colors } = useTheme().Theme;
  useTopGround(isBelowHeader ? undefined : 'dark');
  const window = useWindowDimensions();
  const [width, setWidth] = useState(window.width);
  const edge = isBelowHeader ? 0 : Constants.STATUS_BAR_HEIGHT;
  const top = edge + BAR_HEIGHT;
  const page = useCollapse(active, tabs.length, { minHeight: headerHeight, rest: top + TABS_HEIGHT });
  const contentContainerStyle = { paddingTop: page.height, minHeight: window.height + page.distance };

  return (
    <View
      style={[styles.page, { backgroundColor: Colors.WHITE }]}
      // Ignore a width of 0. Browsers report it for hidden pages, whose lists would lose their scroll position.
      onLayout={({ nativeEvent }) => nativeEvent.layout.width && setWidth(nativeEvent.layout.width)}
    >
      {/* The bar and the header come first in tab order, because the lists may be endless. */}
      <View style={[styles.bar, { top: edge }]}>
        <Animated.View style={[StyleSheet.absoluteFill, styles.title, page.title]}>{title}</Animated.View>
        {bar}
      </View>

      <Animated.View
        {...page.pan}
        style={[styles.header, dragArea.style, { minHeight: headerHeight }, page.header]}
        onLayout={page.onHeaderLayout}
      >
        <View style={[StyleSheet.absoluteFill, styles.behind]}>{background}</View>
        <View style={styles.window}>
          <Animated.View style={[styles.content, { paddingTop: top }, page.content]} onFocus={page.onFocus}>
            {header}
          </Animated.View>
        </View>
        {foot}
        {tabs.length > 1 ? (
          <PageTabs labels={tabs.map(({ label }) => label)} active={active} onChange={onChange} />
        ) : (
          <View style={[styles.edge, { backgroundColor: Colors.WHITE }]} />
        )}
      </Animated.View>

      {action}
      <Animated.View style={[styles.lists, { transform: [{ translateX: Animated.multiply(page.slide, -width) }] }]}>
        {tabs.map(({ label, list }, index) => (
          <Reachable key={index} covered={index !== active} aria-hidden={index !== active} style={{ width }}>
            <View role="region" aria-label={label} style={styles.list}>
              {list({ ...page.lists[index]!.props, contentContainerStyle, isHidden: index !== active })}
            </View>
          </Reachable>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  lists: { flex: 1, flexDirection: 'row' },
  list: { flex: 1 },
  // Touches between the header's controls go through to the list.
  header: { position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  behind: { pointerEvents: 'none', overflow: 'hidden' },
  // Clips the header's content, which moves down while it fades and would otherwise overlap the tabs.
  window: { flex: 1, overflow: 'hidden', pointerEvents: 'box-none' },
  content: { flex: 1, pointerEvents: 'box-none' },
  // A page with a single list displays this strip in place of the tabs.
  edge: { height: 20 },
  bar: { position: 'absolute', zIndex: 2, left: 0, right: 0, height: BAR_HEIGHT, pointerEvents: 'box-none' },
  // Leaves room for two `BarButton`s on either side.
  title: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 92, pointerEvents: 'none' },
});

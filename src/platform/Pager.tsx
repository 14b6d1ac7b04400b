import { useImperativeHandle, useRef, useState, type ReactElement, type Ref } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

export interface PagerControls {
  goTo(index: number): void;
  next(): void;
  previous(): void;
}

interface Props {
  pages: ReactElement[];
  initialIndex?: number;
  /** Called when a page has settled, once for each change. */
  onIndex?(index: number): void;
  /** Its handle changes pages at once, for those who want less motion. */
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PagerControls>;
}

const SETTLED_MS = 120;

/** Pages side by side, turned by swiping or by its handle. */
export function Pager({ pages, initialIndex = 0, onIndex, isStill = false, style, ref }: Props) {
  const [width, setWidth] = useState(0);
  const scroll = useRef<ScrollView>(null);
  const index = useRef(initialIndex);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const goTo = (wanted: number, animated = !isStill) => {
    const target = Math.max(0, Math.min(wanted, pages.length - 1));
    scroll.current?.scrollTo({ x: target * width, animated });
  };
  useImperativeHandle(ref, () => ({
    goTo,
    next: () => goTo(index.current + 1),
    previous: () => goTo(index.current - 1),
  }));

  // Browsers don't tell when scrolling has ended, so a pause counts as the end.
  const onScroll = (x: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      const settled = Math.round(x / width);
      if (settled === index.current) return;
      index.current = settled;
      onIndex?.(settled);
    }, SETTLED_MS);
  };

  return (
    <View style={style} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <ScrollView
          ref={scroll}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => onScroll(nativeEvent.contentOffset.x)}
          // After each change of the width, a turned phone among them, the same page stands there.
          onContentSizeChange={() => goTo(index.current, false)}
        >
          {pages.map((page, n) => (
            <View key={page.key ?? n} style={[styles.page, { width }]}>
              {page}
            </View>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });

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
  /** Called when the pager has stopped on another page. */
  onIndex?(index: number): void;
  /** Whether the ref's functions change pages without animation. */
  isStill?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PagerControls>;
}

const SETTLED_MS = 120;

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

  // Not all platforms report the end of scrolling, so a pause counts as the end.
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
          // Stay on the same page when the width changes, for example when the device rotates.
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

import { useEffect, useState } from 'react';
import { Modal, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { shell } from './shell';
import { useShownStep, walkthrough, type WalkthroughStep } from './walkthrough';

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

const EDGE = 10;
const ARROW = 8;
const MEASURE_INTERVAL_MS = 200;

/**
 * Places the bubble on the preferred side of its element if there is room, otherwise on the side with more space, and
 * always inside the window. With "center", it covers the element without an arrow, for tips about the whole element,
 * such as a card.
 */
export function placeBubble(
  anchor: Box,
  bubble: { width: number; height: number },
  window: { width: number; height: number },
  { placement, tooltip = {} }: Pick<WalkthroughStep, 'placement' | 'tooltip'>,
) {
  const middle = anchor.x + anchor.width / 2;
  const gap = (tooltip.childContentSpacing ?? 5) + ARROW;
  const isUpper = anchor.y + anchor.height / 2 < window.height / 2;
  const room = { top: anchor.y, bottom: window.height - anchor.y - anchor.height };
  const isRoomy = (side: 'top' | 'bottom') => room[side] >= gap + bubble.height + EDGE;
  const wanted = placement === 'top' || placement === 'bottom' ? placement : null;
  const isBelow = wanted && isRoomy(wanted) ? wanted === 'bottom' : isUpper;
  const left = middle - bubble.width / 2 + Number(tooltip.contentStyle?.left ?? 0);
  const isOver = placement === 'center';
  const beside = isBelow ? anchor.y + anchor.height + gap : anchor.y - gap - bubble.height;
  const top = isOver ? anchor.y + (anchor.height - bubble.height) / 2 : beside;
  return {
    isBelow,
    left: Math.max(EDGE, Math.min(left, window.width - bubble.width - EDGE)),
    top: Math.max(EDGE, Math.min(top, window.height - bubble.height - EDGE)),
    // The arrow is a square view, 2 * `ARROW` wide, directly above or below the bubble. Only the half next to the
    // bubble is visible, as a triangle.
    arrow: isOver ? null : { left: middle - ARROW, top: isBelow ? top - 2 * ARROW : top + bubble.height },
  };
}

const around = ({ x, y, width, height }: Box) => [
  { top: 0, left: 0, right: 0, height: y },
  { top: y + height, left: 0, right: 0, bottom: 0 },
  { top: y, left: 0, width: x, height },
  { top: y, left: x + width, right: 0, height },
];

/** Renders the current step of a walkthrough. Mounted once, at the root of the app. */
export function WalkthroughHost() {
  const shown = useShownStep();
  return shown && <Bubble key={shown.step.id} {...shown} />;
}

function Bubble({ step, anchor }: NonNullable<ReturnType<typeof useShownStep>>) {
  const window = useWindowDimensions();
  const [box, setBox] = useState<Box>();
  const [size, setSize] = useState({ width: 0, height: 0 });
  useEffect(() => {
    const measure = () =>
      anchor.measureInWindow((x, y, width, height) =>
        setBox((before) => {
          const isSame = before?.x === x && before.y === y && before.width === width && before.height === height;
          return isSame ? before : { x, y, width, height };
        }),
      );
    measure();
    // Keep measuring, because the element can still move, for example while a page slides in or when an image above it
    // loads.
    const timer = setInterval(measure, MEASURE_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [anchor, window]);
  const isVisible = !!box && box.y <= window.height;
  useEffect(() => {
    // In browsers, Back doesn't call the modal's `onRequestClose`.
    const onBack = () => {
      walkthrough.dismiss();
      return true;
    };
    return isVisible ? shell.onBack(onBack) : undefined;
  }, [isVisible]);
  if (!isVisible) return null;

  const { tooltip = {}, content } = step;
  const { left: _left, ...bubbleStyle } = tooltip.contentStyle ?? {};
  const { isBelow, left, top, arrow } = placeBubble(box, size, window, step);
  const dim = { backgroundColor: tooltip.backgroundColor };
  const color = bubbleStyle.backgroundColor;

  return (
    <Modal transparent visible onRequestClose={walkthrough.dismiss} aria-label="Tip">
      {/* The bubble comes first, so that it gets focus before the button behind it. */}
      {arrow ? (
        <View style={[styles.arrow, arrow, isBelow ? { borderBottomColor: color } : { borderTopColor: color }]} />
      ) : null}
      <View
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
        style={[styles.bubble, bubbleStyle, { left, top, opacity: size.width ? 1 : 0 }]}
      >
        {content}
      </View>
      <Pressable
        role="button"
        aria-label="Close this tip"
        style={StyleSheet.absoluteFill}
        onPress={walkthrough.dismiss}
      >
        {tooltip.showChildInTooltip ? (
          around(box).map((field, n) => <View key={n} style={[styles.field, field, dim]} />)
        ) : (
          <View style={[StyleSheet.absoluteFill, dim]} />
        )}
      </Pressable>
    </Modal>
  );
}

const styles = StyleSheet.create({
  field: { position: 'absolute' },
  bubble: { position: 'absolute', zIndex: 1, borderRadius: 8 },
  arrow: { position: 'absolute', zIndex: 1, borderWidth: ARROW, borderColor: 'transparent' },
});

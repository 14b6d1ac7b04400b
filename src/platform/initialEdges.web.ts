import type { Metrics } from 'react-native-safe-area-context';

const side = (name: string) => `env(safe-area-inset-${name})`;

function measure(): Metrics {
  const { body, documentElement } = document;
  const probe = body.appendChild(document.createElement('div'));
  probe.style.cssText = `position:fixed;visibility:hidden;padding:${['top', 'right', 'bottom', 'left'].map(side).join(' ')}`;
  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = getComputedStyle(probe);
  const [top = 0, right = 0, bottom = 0, left = 0] = [paddingTop, paddingRight, paddingBottom, paddingLeft].map(
    (padding) => Number.parseInt(padding, 10) || 0,
  );
  probe.remove();
  const { offsetWidth: width, offsetHeight: height } = documentElement;
  return { insets: { top, right, bottom, left }, frame: { x: 0, y: 0, width, height } };
}

/**
 * Measured when this module loads, because many style sheets contain the insets. The library only provides them once
 * the app renders, which is too late.
 */
export const initialEdges: Metrics | null = measure();

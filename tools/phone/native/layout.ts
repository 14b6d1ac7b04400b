import type { Frame } from '../messages';
import { config } from './host';
import { moveView, sendEvent, viewOf } from './views';

/** Assumed size of all remote pictures. */
const PICTURE_SIZE = { width: 600, height: 900 };

/** Sends the events that a view emits when it appears. Reports pictures as loaded right away. */
function reportShown(tag: number, name: string, props: Record<string, unknown>) {
  const uri = (props.source as { uri?: string }[] | undefined)?.[0]?.uri ?? '';
  if (name === 'RCTImageView') {
    sendEvent(tag, 'topLoadStart', {});
    sendEvent(tag, 'topLoad', { source: { ...PICTURE_SIZE, uri } });
    sendEvent(tag, 'topLoadEnd', {});
  }
  if (/ExpoImage/.test(name)) {
    sendEvent(tag, 'topLoad', { cacheType: 'none', source: { ...PICTURE_SIZE, url: uri, mediaType: 'image/jpeg' } });
  }
  if (name === 'RNCSafeAreaProvider') {
    const { insets, width, height } = config.device;
    sendEvent(tag, 'topInsetsChange', { insets, frame: { x: 0, y: 0, width, height } });
  }
  if (name === 'RNSScreen') {
    sendEvent(tag, 'topWillAppear', {});
    sendEvent(tag, 'topAppear', {});
  }
  if (name === 'RCTModalHostView') sendEvent(tag, 'topShow', {});
}

const isSame = (a: Frame, b: Frame) => a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

export function applyLayout(frames: [number, Frame][]) {
  for (const [tag, frame] of frames) {
    const old = moveView(tag, frame);
    const view = viewOf(tag);
    if (!view) continue;
    if (view.props.onLayout && !(old && isSame(old, frame))) {
      const { x, y, width, height } = frame;
      sendEvent(tag, 'topLayout', { target: tag, layout: { x, y, width, height } });
    }
    if (!old) reportShown(tag, view.name, view.props);
  }
}

// Renders the screen as a web page: boxes, pictures and text at the positions that Yoga has calculated.
import type { Props } from '../messages';
import { assetOf } from './assets';
import { colorOf, escape, px } from './css';
import { svgHtml } from './svg';
import { isField, isScroll, isText, textOf, type View, weightOf } from './view';

type Rules = Record<string, string | number | false | null | undefined>;

const styleOf = (rules: Rules) =>
  Object.entries(rules)
    .filter(([, value]) => value !== undefined && value !== false && value !== null)
    .map(([name, value]) => `${name}:${value}`)
    .join(';');

const box = (rules: Rules, inner = '') => `<div style="${escape(styleOf(rules))}">${inner}</div>`;

function transformOf(transform: unknown) {
  if (!Array.isArray(transform)) return undefined;
  return (transform as Record<string, unknown>[])
    .flatMap((step) => Object.entries(step))
    .map(([name, value]) => {
      if (name === 'matrix') return `matrix3d(${String(value)})`;
      return `${name}(${name.startsWith('translate') ? px(value) : String(value)})`;
    })
    .join(' ');
}

const originOf = (origin: unknown) =>
  Array.isArray(origin) ? origin.map((part) => (typeof part === 'number' ? px(part) : String(part))).join(' ') : origin;

const paddingOf = (props: Props, vertical: unknown = props.paddingVertical) =>
  [
    props.paddingTop ?? vertical ?? props.padding ?? 0,
    props.paddingRight ?? props.paddingHorizontal ?? props.padding ?? 0,
    0,
    props.paddingLeft ?? props.paddingHorizontal ?? props.padding ?? 0,
  ]
    .map(px)
    .join(' ');

function borders(props: Props) {
  const rules: Rules = {};
  for (const side of ['', 'Top', 'Right', 'Bottom', 'Left']) {
    const width = props[`border${side}Width`];
    const color = colorOf(props[`border${side}Color`] ?? props.borderColor) ?? 'black';
    const name = side ? `border-${side.toLowerCase()}` : 'border';
    if (width) rules[name] = `${px(width)} ${String(props.borderStyle ?? 'solid')} ${color}`;
  }
  for (const corner of ['', 'TopLeft', 'TopRight', 'BottomLeft', 'BottomRight']) {
    const name = `border${corner}Radius`;
    rules[name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)] = px(props[name]);
  }
  return rules;
}

function textHtml(view: View): string {
  const { props, children } = view;
  if (view.name === 'RCTRawText') return escape(textOf(view));
  const style = styleOf({
    color: colorOf(props.color),
    'font-size': px(props.fontSize),
    'font-weight': weightOf(view),
    'font-style': props.fontStyle as string,
    'line-height': px(props.lineHeight),
    'letter-spacing': px(props.letterSpacing),
    'text-decoration': props.textDecorationLine as string,
    'text-transform': props.textTransform as string,
  });
  return `<span style="${escape(style)}">${children.map(textHtml).join('')}</span>`;
}

function pictureHtml({ props }: View) {
  const source = (Array.isArray(props.source) ? props.source[0] : props.source) as { uri?: string } | undefined;
  const uri = source?.uri ?? '';
  const address = /^(http|data)/.test(uri) ? uri : assetOf(uri);
  if (!address) return '';
  const fit = String(props.resizeMode ?? props.contentFit ?? 'cover');
  const tint = colorOf(props.tintColor);
  if (tint) {
    const size = fit === 'stretch' ? '100% 100%' : fit;
    return box({ width: '100%', height: '100%', background: tint, mask: `url('${address}') center/${size} no-repeat` });
  }
  const objectFit = { stretch: 'fill', center: 'scale-down' }[fit] ?? fit;
  return `<img src="${escape(address)}" style="width:100%;height:100%;object-fit:${objectFit}">`;
}

function fieldHtml({ props }: View) {
  const color = colorOf(props.text ? props.color : props.placeholderTextColor) ?? 'gray';
  const rules = { padding: paddingOf(props), 'font-size': px(props.fontSize ?? 14), color };
  return box(rules, escape(String(props.text || props.placeholder || '')));
}

function gradientOf({ colors, locations, startPoint, endPoint }: Props) {
  const [fromX = 0.5, fromY = 0] = (startPoint as number[] | undefined) ?? [];
  const [toX = 0.5, toY = 1] = (endPoint as number[] | undefined) ?? [];
  const places = (locations as number[] | undefined)?.map((place) => ` ${place * 100}%`) ?? [];
  const stops = ((colors as unknown[]) ?? []).map((color, at) => colorOf(color) + (places[at] ?? ''));
  return `linear-gradient(${Math.atan2(toX - fromX, fromY - toY)}rad,${stops.join(',')})`;
}

/** Returns what a native view displays besides its children. */
function contentHtml(view: View) {
  const { name, props } = view;
  const fill = { height: '100%', 'box-sizing': 'border-box' };
  if (/RCTImageView|ExpoImage/.test(name)) return pictureHtml(view);
  if (isField(view)) return fieldHtml(view);
  if (name.endsWith('Switch')) return box({ ...fill, background: '#4a4', 'border-radius': '16px' });
  if (name.includes('ExpoVideo')) return box({ ...fill, background: '#123', color: 'white' }, 'video');
  if (name.includes('Lottie')) return box({ ...fill, border: '1px dashed #999', 'font-size': '9px' }, 'animation');
  if (name.startsWith('RNSVGSvgView')) return svgHtml(view);
  if (name.includes('LinearGradient')) return box({ position: 'absolute', inset: 0, background: gradientOf(props) });
  return '';
}

const isShown = ({ name, props }: View) =>
  props.display !== 'none' &&
  !(name === 'RNSScreen' && props.activityState === 0) &&
  !(name === 'RNSScreenStackHeaderConfig' && props.hidden);

/**
 * Renders a view with its children. Adds dialogs to `windows`, because they are on top of everything else, wherever
 * they are in the tree.
 */
function viewHtml(view: View, scrolled: { x: number; y: number }, windows: string[]): string {
  const { name, props, frame } = view;
  if (!frame || !isShown(view)) return '';
  const isWindow = name === 'RCTModalHostView';
  const hasText = isText(view);
  const rules = {
    position: isWindow ? 'fixed' : 'absolute',
    left: px(isWindow ? 0 : frame.x - scrolled.x),
    top: px(isWindow ? 0 : frame.y - scrolled.y),
    // The measured width of text isn't exact, for example with emoji, so widen the box to avoid additional line breaks.
    width: px(hasText && !view.props.borderWidth ? frame.width * 1.02 + 2 : frame.width),
    height: px(frame.height),
    'box-sizing': 'border-box',
    isolation: 'isolate',
    background: props.experimental_backgroundImage ? 'linear-gradient(#ccc,#888)' : colorOf(props.backgroundColor),
    opacity: props.opacity as number,
    'z-index': props.zIndex as number,
    transform: transformOf(props.transform),
    'transform-origin': originOf(props.transformOrigin) as string,
    overflow: (props.overflow === 'hidden' || isScroll(view) || hasText || name.includes('Image')) && 'hidden',
    ...borders(props),
    ...(hasText && {
      'text-align': String(props.textAlign ?? 'left'),
      'white-space': 'pre-wrap',
      font: '14px Inter,sans-serif',
      color: 'black',
      padding: paddingOf(props),
    }),
  };
  const isDrawnWhole = hasText || name.startsWith('RNSVG');
  const children = isDrawnWhole ? [] : view.children;
  // Browsers position elements relative to the inner edge of the border.
  const offset = {
    x: (view.offset?.x ?? 0) + Number(props.borderLeftWidth ?? props.borderWidth ?? 0),
    y: (view.offset?.y ?? 0) + Number(props.borderTopWidth ?? props.borderWidth ?? 0),
  };
  const inner = hasText ? textHtml(view) : contentHtml(view);
  const html = box(rules, inner + children.map((child) => viewHtml(child, offset, windows)).join(''));
  if (!isWindow) return html;
  windows.push(html);
  return '';
}

/** Returns the screen as HTML, with the system's clock and keyboard. */
export function screenHtml(views: View[], { keyboard, isClockLight }: { keyboard: number; isClockLight: boolean }) {
  const windows: string[] = [];
  const screen = views.map((view) => viewHtml(view, { x: 0, y: 0 }, windows)).join('');
  const place = { position: 'fixed', left: 0, right: 0, bottom: 0, height: px(keyboard), 'z-index': 99 };
  const keys = keyboard ? box({ ...place, background: '#9aac' }, 'keyboard') : '';
  const color = isClockLight ? 'white' : 'black';
  const clock = box({ position: 'fixed', left: '28px', top: '4px', 'z-index': 99, color }, '9:41');
  return screen + windows.join('') + clock + keys;
}

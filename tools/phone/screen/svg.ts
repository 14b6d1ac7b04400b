// Renders the native views of react-native-svg as the SVG elements that they represent.
import type { ViewNode } from '../messages';
import { colorOf, escape } from './css';

const TAGS: Record<string, string> = {
  RNSVGGroup: 'g',
  RNSVGPath: 'path',
  RNSVGRect: 'rect',
  RNSVGCircle: 'circle',
  RNSVGEllipse: 'ellipse',
  RNSVGLine: 'line',
  RNSVGDefs: 'defs',
  RNSVGClipPath: 'clipPath',
};

const SHAPE = ['d', 'x', 'y', 'width', 'height', 'rx', 'ry', 'cx', 'cy', 'r', 'x1', 'y1', 'x2', 'y2', 'opacity'];
/** Properties that shapes inherit from their group unless `propList` contains them. */
const PAINT: Record<string, [name: string, values?: string[]]> = {
  fill: ['fill'],
  fillOpacity: ['fill-opacity'],
  fillRule: ['fill-rule', ['evenodd', 'nonzero']],
  stroke: ['stroke'],
  strokeOpacity: ['stroke-opacity'],
  strokeWidth: ['stroke-width'],
  strokeLinecap: ['stroke-linecap', ['butt', 'round', 'square']],
  strokeLinejoin: ['stroke-linejoin', ['miter', 'round', 'bevel']],
  strokeMiterlimit: ['stroke-miterlimit'],
  strokeDasharray: ['stroke-dasharray'],
  strokeDashoffset: ['stroke-dashoffset'],
};

function paintOf(brush: unknown) {
  const { type, payload } = (brush ?? {}) as { type?: number; payload?: unknown };
  if (type === 0) return colorOf(payload);
  return type === 2 ? 'currentColor' : 'none';
}

function shapeSvg({ name, props, children }: ViewNode, svg: number): string {
  const tag = TAGS[name];
  if (!tag) return '';
  const attributes: Record<string, unknown> = Object.fromEntries(SHAPE.map((key) => [key, props[key]]));
  for (const key of (props.propList as string[] | undefined) ?? []) {
    const [attribute, values] = PAINT[key] ?? [key];
    const value = props[key];
    attributes[attribute] = key === 'fill' || key === 'stroke' ? paintOf(value) : (values?.[Number(value)] ?? value);
  }
  if (props.matrix) attributes.transform = `matrix(${String(props.matrix)})`;
  // Two pictures may use the same ids, so prefix them with the number of the picture's native view.
  if (props.name) attributes.id = `${svg}-${String(props.name)}`;
  if (props.clipPath) attributes['clip-path'] = `url(#${svg}-${String(props.clipPath)})`;
  return element(tag, attributes, children.map((child) => shapeSvg(child, svg)).join(''));
}

function element(tag: string, attributes: Record<string, unknown>, inner: string) {
  const given = Object.entries(attributes).filter(([, value]) => value !== undefined && value !== null);
  return `<${tag} ${given.map(([key, value]) => `${key}="${escape(String(value))}"`).join(' ')}>${inner}</${tag}>`;
}

/** Renders a whole picture, which fills its view. */
export function svgHtml({ tag, props, children }: ViewNode) {
  const { minX = 0, minY = 0, vbWidth, vbHeight, align, meetOrSlice } = props;
  const attributes = {
    viewBox: vbWidth ? [minX, minY, vbWidth, vbHeight].join(' ') : undefined,
    preserveAspectRatio: align && `${String(align)} ${meetOrSlice === 1 ? 'slice' : 'meet'}`,
    style: `display:block;width:100%;height:100%;color:${colorOf(props.color ?? props.tintColor) ?? 'black'}`,
  };
  return element('svg', attributes, children.map((child) => shapeSvg(child, tag)).join(''));
}

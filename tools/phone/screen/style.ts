import {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout/load';
import type { Props } from '../messages';

type Length = number | 'auto' | `${number}%`;
type Complain = (prop: string, value: unknown) => void;

const EDGES = {
  '': Edge.All,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Left: Edge.Left,
  Top: Edge.Top,
  Right: Edge.Right,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
};
const INSETS: Record<string, string> = { '': 'inset', Horizontal: 'insetInline', Vertical: 'insetBlock' };
const GAPS = { gap: Gutter.All, rowGap: Gutter.Row, columnGap: Gutter.Column };

/** Returns Yoga's name for a value: `FlexStart` for "flex-start". */
const enumName = (word: unknown) =>
  word === 'nowrap' ? 'NoWrap' : String(word).replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase());

const isLength = (value: unknown): value is Length =>
  Number.isFinite(value) || value === 'auto' || (typeof value === 'string' && /^-?[\d.]+%$/.test(value));

const ratioOf = (value: unknown) => {
  const [width = 1, height = 1] = String(value).split('/').map(Number);
  return width / height;
};

/** Applies the style of a native view to a Yoga node. Reports values that a phone would reject. */
export function applyStyle(node: Node, props: Props, complain: Complain) {
  const setWord = <T>(prop: string, words: Record<string, T | string>, set: (value: T) => void) => {
    if (props[prop] === undefined) return;
    const value = words[enumName(props[prop])];
    if (value === undefined) complain(prop, props[prop]);
    else set(value as T);
  };
  setWord<FlexDirection>('flexDirection', FlexDirection, (value) => node.setFlexDirection(value));
  setWord<Justify>('justifyContent', Justify, (value) => node.setJustifyContent(value));
  setWord<Align>('alignItems', Align, (value) => node.setAlignItems(value));
  setWord<Align>('alignSelf', Align, (value) => node.setAlignSelf(value));
  setWord<Align>('alignContent', Align, (value) => node.setAlignContent(value));
  setWord<Wrap>('flexWrap', Wrap, (value) => node.setFlexWrap(value));
  setWord<PositionType>('position', PositionType, (value) => node.setPositionType(value));
  setWord<Overflow>('overflow', Overflow, (value) => node.setOverflow(value));
  setWord<Display>('display', Display, (value) => node.setDisplay(value));

  const setLength = (prop: string, set: (value: Length) => void) => {
    const value = props[prop];
    if (value === undefined) return;
    if (isLength(value)) set(value);
    else complain(prop, value);
  };
  /** Like `setLength`, but for properties where "auto" has no effect. */
  const setFixed = (prop: string, set: (value: number | `${number}%`) => void) =>
    setLength(prop, (value) => value !== 'auto' && set(value));
  setLength('width', (value) => node.setWidth(value));
  setLength('height', (value) => node.setHeight(value));
  setLength('flexBasis', (value) => node.setFlexBasis(value));
  setFixed('minWidth', (value) => node.setMinWidth(value));
  setFixed('minHeight', (value) => node.setMinHeight(value));
  setFixed('maxWidth', (value) => node.setMaxWidth(value));
  setFixed('maxHeight', (value) => node.setMaxHeight(value));
  for (const [prop, gutter] of Object.entries(GAPS)) setFixed(prop, (value) => node.setGap(gutter, value));
  for (const [end, edge] of Object.entries(EDGES)) {
    setLength(`margin${end}`, (value) => node.setMargin(edge, value));
    setFixed(`padding${end}`, (value) => node.setPadding(edge, value));
    setFixed(INSETS[end] ?? end.toLowerCase(), (value) => node.setPosition(edge, value));
    setFixed(`border${end}Width`, (value) => node.setBorder(edge, Number(value)));
  }

  const setNumber = (prop: string, set: (value: number) => void, read: (value: unknown) => number = Number) => {
    if (props[prop] === undefined) return;
    const value = read(props[prop]);
    if (Number.isFinite(value)) set(value);
    else complain(prop, props[prop]);
  };
  setNumber('flex', (value) => node.setFlex(value));
  setNumber('flexGrow', (value) => node.setFlexGrow(value));
  setNumber('flexShrink', (value) => node.setFlexShrink(value));
  setNumber('aspectRatio', (value) => node.setAspectRatio(value), ratioOf);
}

import type { Frame, ViewNode } from '../messages';

/** A view after layout. */
export interface View extends ViewNode {
  children: View[];
  frame?: Frame;
  offset?: { x: number; y: number };
  /** Size of a scroll view's content. */
  content?: { width: number; height: number };
  /** Height of the part of a scroll view behind the keyboard. The view can scroll farther by this amount. */
  inset?: number;
}

export const isText = ({ name }: ViewNode) => name === 'RCTText' || name === 'RCTSelectableText';
export const isScroll = ({ name }: ViewNode) => name.endsWith('ScrollView');
export const isField = ({ name }: ViewNode) => name.includes('TextInput');

export const textOf = ({ name, props, children }: ViewNode): string =>
  name === 'RCTRawText' ? String(props.text ?? '') : children.map(textOf).join('');

/** Weights that are separate font families on Android (`tools/native/withFonts`). */
const FAMILY_WEIGHTS: Record<string, number> = {
  Inter_medium: 600,
  Inter_light: 300,
  Inter_thin: 200,
  'Inter-SemiBold': 600,
  'Inter-Semibold': 600,
};

export const weightOf = ({ props }: ViewNode) =>
  FAMILY_WEIGHTS[String(props.fontFamily)] ?? (props.fontWeight as string | number | undefined);

/** Returns the names by which `Phone` finds a view. */
export const namesOf = (view: ViewNode) =>
  [
    view.props.accessibilityLabel,
    isText(view) ? textOf(view) : undefined,
    view.props.placeholder,
    view.props.testID,
  ].filter((name): name is string => typeof name === 'string' && name !== '');

import type { Frame, ViewNode } from '../messages';

/** A view that has been laid out. */
export interface View extends ViewNode {
  children: View[];
  frame?: Frame;
  /** How far a scroll view has been scrolled. */
  offset?: { x: number; y: number };
  /** The size of what lies in a scroll view. */
  content?: { width: number; height: number };
  /** How much of a scroll view lies behind the keyboard, where it lets one scroll so much further. */
  inset?: number;
}

export const isText = ({ name }: ViewNode) => name === 'RCTText' || name === 'RCTSelectableText';
export const isScroll = ({ name }: ViewNode) => name.endsWith('ScrollView');
export const isField = ({ name }: ViewNode) => name.includes('TextInput');

export const textOf = ({ name, props, children }: ViewNode): string =>
  name === 'RCTRawText' ? String(props.text ?? '') : children.map(textOf).join('');

/** The weights that are font families of their own on Android (`tools/native/withFonts`). */
const FAMILY_WEIGHTS: Record<string, number> = {
  Inter_medium: 600,
  Inter_light: 300,
  Inter_thin: 200,
  'Inter-SemiBold': 600,
  'Inter-Semibold': 600,
};

export const weightOf = ({ props }: ViewNode) =>
  FAMILY_WEIGHTS[String(props.fontFamily)] ?? (props.fontWeight as string | number | undefined);

/** What a user calls a view: its label, else its text or what its field asks for. */
export const namesOf = (view: ViewNode) =>
  [
    view.props.accessibilityLabel,
    isText(view) ? textOf(view) : undefined,
    view.props.placeholder,
    view.props.testID,
  ].filter((name): name is string => typeof name === 'string' && name !== '');

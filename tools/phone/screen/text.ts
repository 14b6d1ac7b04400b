import type { ViewNode } from '../messages';
import { widthOf } from './fonts';
import { weightOf } from './view';

type Letter = [text: string, width: number];

interface Style {
  size: number;
  weight: string | number;
  spacing: number;
}

const DEFAULT_STYLE: Style = { size: 14, weight: 400, spacing: 0 };
const LINE_HEIGHT = 1.21;

/**
 * Returns all letters of a text view and the text nested in it, each with its width. Any other nested view counts as
 * one letter.
 */
function lettersOf(view: ViewNode, outer = DEFAULT_STYLE): Letter[] {
  if (view.name === 'RCTRawText') {
    return Array.from(String(view.props.text ?? ''), (letter) => [
      letter,
      widthOf(letter, outer.weight) * outer.size + outer.spacing,
    ]);
  }
  const style = {
    size: (view.props.fontSize as number | undefined) ?? outer.size,
    weight: weightOf(view) ?? outer.weight,
    spacing: (view.props.letterSpacing as number | undefined) ?? outer.spacing,
  };
  return view.children.flatMap((child): Letter[] =>
    child.name.endsWith('Text') ? lettersOf(child, style) : [['\u200b', Number(child.props.width) || 20]],
  );
}

const sizeOf = ({ props, children }: ViewNode): number | undefined =>
  (props.fontSize as number | undefined) ?? children.map(sizeOf).find(Boolean);

/** Returns a function that breaks the text into lines of a given width and returns the resulting size. */
export function measureText(view: ViewNode) {
  const { lineHeight = (sizeOf(view) ?? DEFAULT_STYLE.size) * LINE_HEIGHT, numberOfLines } = view.props as {
    lineHeight?: number;
    numberOfLines?: number;
  };
  const letters = lettersOf(view);
  return (room: number) => {
    let lines = 1;
    let widest = 0;
    let line = 0;
    let word = 0;
    const endLine = (width: number) => {
      widest = Math.max(widest, width);
      line = 0;
      lines++;
    };
    for (const [letter, width] of letters) {
      if (letter === '\n') {
        endLine(line + word);
        word = 0;
        continue;
      }
      if (line && letter !== ' ' && line + word + width > room + 0.5) endLine(line);
      word += width;
      if (letter === ' ' || letter === '-') {
        line += word;
        word = 0;
      }
    }
    widest = Math.max(widest, line + word);
    if (numberOfLines) lines = Math.min(lines, numberOfLines);
    return { width: Math.min(room, Math.ceil(widest + 0.5)), height: Math.ceil(lines * lineHeight) };
  };
}

import Svg, { Path } from 'react-native-svg';

/** SVG paths on a 24 x 24 grid, stroked (`line`) or filled (`shape`). */
const GLYPHS = {
  close: { line: 'M5 5l14 14M19 5 5 19' },
  check: { line: 'M5 12.5l5 5L19.5 7' },
  plus: { line: 'M12 3.5v17M3.5 12h17' },
  arrowRight: { line: 'M4 12h16M13.5 5.5 20 12l-6.5 6.5' },
  microphone: {
    line: 'M12 3a3.2 3.2 0 0 0-3.2 3.2v5a3.2 3.2 0 0 0 6.4 0v-5A3.2 3.2 0 0 0 12 3ZM5.5 11a6.5 6.5 0 0 0 13 0M12 17.5V21',
  },
  microphoneOff: {
    line: 'M15.2 10.5V6.2a3.2 3.2 0 0 0-6-1.5M8.8 9v2.2a3.2 3.2 0 0 0 5 2.6M5.5 11a6.5 6.5 0 0 0 10.3 5.3M18.5 11a6.4 6.4 0 0 1-.6 2.7M12 17.5V21M4 3.5l16 17',
  },
  sound: { line: 'M4 9.5v5h3.5L12 18.5v-13L7.5 9.5ZM15.5 9a4.2 4.2 0 0 1 0 6M18 6.5a7.8 7.8 0 0 1 0 11' },
  soundOff: { line: 'M4 9.5v5h3.5L12 18.5v-13L7.5 9.5ZM15.5 9.5l5 5M20.5 9.5l-5 5' },
  trash: { line: 'M4 6.5h16M9 6V3.5h6V6M6 6.5l1 14h10l1-14M10 10.5v6M14 10.5v6' },
  list: { line: 'M8.5 5.5H21M8.5 12H21M8.5 18.5H21M3.5 5.5h.01M3.5 12h.01M3.5 18.5h.01' },
  lock: { line: 'M7 10.5V7.5a5 5 0 0 1 10 0v3M5 10.5h14v10.5H5Z' },
  person: {
    shape: 'M12 2.5a4.75 4.75 0 1 0 0 9.5 4.75 4.75 0 0 0 0-9.5ZM3 21.5c0-4.6 4-7.5 9-7.5s9 2.9 9 7.5Z',
  },
  heart: {
    shape:
      'M12 21C5 15.9 2 12.3 2 8.4A5.4 5.4 0 0 1 7.4 3c1.9 0 3.6.9 4.6 2.4A5.5 5.5 0 0 1 16.6 3 5.4 5.4 0 0 1 22 8.4c0 3.9-3 7.5-10 12.6Z',
  },
  sun: {
    line: 'M12 8a4 4 0 1 0 0 8 4 4 0 1 0 0-8M12 2.5v2M12 19.5v2M2.5 12h2M19.5 12h2M5.3 5.3l1.4 1.4M17.3 17.3l1.4 1.4M5.3 18.7l1.4-1.4M17.3 6.7l1.4-1.4',
  },
  error: {
    shape:
      'M12 1a11 11 0 1 0 0 22 11 11 0 0 0 0-22Zm0 4.8c.75 0 1.35.6 1.35 1.35v5.6a1.35 1.35 0 0 1-2.7 0v-5.6c0-.75.6-1.35 1.35-1.35Zm0 9.6a1.45 1.45 0 1 1 0 2.9 1.45 1.45 0 0 1 0-2.9Z',
  },
  instagram: {
    line: 'M8 3.5h8A4.5 4.5 0 0 1 20.5 8v8a4.5 4.5 0 0 1-4.5 4.5H8A4.5 4.5 0 0 1 3.5 16V8A4.5 4.5 0 0 1 8 3.5ZM8 12a4 4 0 1 0 8 0a4 4 0 1 0-8 0M17.4 6.6h.01',
  },
  facebook: {
    shape:
      'M13.8 22v-8.6h2.9l.5-3.5h-3.4V7.7c0-1 .4-1.8 1.9-1.8h1.7V2.8c-.4 0-1.5-.2-2.6-.2-2.8 0-4.5 1.7-4.5 4.6v2.7H7.2v3.5h3.1V22Z',
  },
  checkCircle: {
    shape:
      'M12 1a11 11 0 1 0 0 22 11 11 0 0 0 0-22Zm5.6 7a1.3 1.3 0 0 1 .05 1.8l-6.4 6.95a1.3 1.3 0 0 1-1.85.03L6.1 13.5a1.3 1.3 0 1 1 1.83-1.84l2.33 2.32 5.5-5.95a1.3 1.3 0 0 1 1.84-.03Z',
  },
} satisfies Record<string, { line: string } | { shape: string }>;

interface Props {
  name: keyof typeof GLYPHS;
  size: number;
  color: string;
  /** Line width in points. */
  line?: number;
  /** Accessible name. Needed only if there is no text next to the icon. */
  label?: string;
}

export function Glyph({ name, size, color, line = size / 12, label }: Props) {
  const glyph = GLYPHS[name];
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      {...(label ? { role: 'img', 'aria-label': label } : { 'aria-hidden': true })}
    >
      {'line' in glyph ? (
        <Path d={glyph.line} stroke={color} strokeWidth={(line * 24) / size} strokeLinecap="round" fill="none" />
      ) : (
        <Path d={glyph.shape} fill={color} fillRule="evenodd" />
      )}
    </Svg>
  );
}

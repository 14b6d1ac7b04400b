import { useEffect, useId, useRef, type KeyboardEvent } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';
import type { WheelProps } from './Wheel';

const HEIGHT = 264;
const ROW_HEIGHT = 44;
/** Letters typed within this time form one word. */
const TYPING_MS = 800;

/** A list that supports the keyboard like a native `select`. */
export function Wheel({ rows, index, onChange, label, style }: WheelProps) {
  const { color = 'inherit', fontSize = 17 } = (StyleSheet.flatten(style) ?? {}) as TextStyle;
  const id = useId();
  const list = useRef<HTMLDivElement>(null);
  const typed = useRef({ text: '', at: 0 });

  useEffect(() => {
    const { current } = list;
    const top = index * ROW_HEIGHT;
    if (!current || (top >= current.scrollTop && top + ROW_HEIGHT <= current.scrollTop + HEIGHT)) return;
    current.scrollTop = top - (HEIGHT - ROW_HEIGHT) / 2;
  }, [index]);

  const press = (event: KeyboardEvent) => {
    const steps: Record<string, number> = { ArrowUp: index - 1, ArrowDown: index + 1, Home: 0, End: rows.length - 1 };
    let next = steps[event.key];
    if (next === undefined && event.key.length === 1 && !event.ctrlKey && !event.metaKey) {
      const { text, at } = typed.current;
      const word = (event.timeStamp - at < TYPING_MS ? text : '') + event.key.toLowerCase();
      typed.current = { text: word, at: event.timeStamp };
      next = rows.findIndex((row) => row.toLowerCase().startsWith(word));
    }
    if (next === undefined) return;
    event.preventDefault();
    if (next !== index && next >= 0 && next < rows.length) onChange(next);
  };

  return (
    <div
      ref={list}
      role="listbox"
      aria-label={label}
      aria-activedescendant={`${id}${index}`}
      tabIndex={0}
      onKeyDown={press}
      style={{
        position: 'relative',
        width: '100%',
        maxHeight: HEIGHT,
        overflowY: 'auto',
        color: String(color),
        font: `${fontSize}px Inter, system-ui`,
      }}
    >
      {rows.map((row, at) => (
        // oxlint-disable-next-line jsx-a11y/click-events-have-key-events -- the list handles the keys
        <div
          key={at}
          id={`${id}${at}`}
          role="option"
          aria-selected={at === index}
          tabIndex={-1}
          onClick={() => onChange(at)}
          style={{
            height: ROW_HEIGHT,
            lineHeight: `${ROW_HEIGHT}px`,
            borderRadius: 8,
            textAlign: 'center',
            cursor: 'pointer',
            userSelect: 'none',
            ...(at === index && {
              fontWeight: 600,
              background: 'color-mix(in srgb, currentColor 10%, transparent)',
            }),
          }}
        >
          {row}
        </div>
      ))}
    </div>
  );
}

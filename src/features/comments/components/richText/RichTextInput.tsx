import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Platform, type TextInputProps } from 'react-native';
import type { Hashtag, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { TextEntry, type TextEntryControls } from '@/platform/TextEntry';
import { completeFragment, fragmentAt, insertSign, type Fragment, type ResultType } from './fragment';

export type Result = User | Hashtag;

export interface Toggle {
  show: boolean;
  type?: ResultType;
  valueForSearching?: string;
}

export interface RichTextControls extends TextEntryControls {
  /** Inserts "#" or "@" at the caret and shows suggestions immediately. */
  insert(sign: string): void;
}

interface Props extends Omit<TextInputProps, 'value' | 'onChangeText' | 'selection'> {
  onChangeText(text: string): void;
  toggleTextResultsCallback?(toggle: Toggle): void;
  /** Called with a handle, without "@", once the user types past its end. */
  onMentionTyped?(handle: string): void;
  /** The suggestion that the user has picked. It replaces the hashtag or mention being typed. */
  selectedResult?: Result | null;
  selectedResultCallback?(): void;
  /** Suggestion types to disable, such as mentions in a list's title. */
  skippedTypes?: readonly ResultType[];
  ref?: Ref<RichTextControls>;
}

const DEBOUNCE_MS = 500;

export function RichTextInput(props: Props) {
  const { defaultValue = '', onChangeText, selectedResult, skippedTypes, ref, ...rest } = props;
  const { toggleTextResultsCallback: toggle, onMentionTyped, selectedResultCallback, ...input } = rest;
  const [text, setText] = useState(defaultValue);
  const entry = useRef<TextEntryControls>(null);
  const caret = useRef(defaultValue.length);
  const fragment = useRef<Fragment | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Caret position after a suggestion was inserted. Cleared by the next edit. */
  const insertedEnd = useRef<number>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const hasRoomFor = (next: string) => next.length <= (input.maxLength ?? Infinity);

  const change = (next: string) => {
    setText(next);
    onChangeText(next);
  };

  function follow(next: string, at: number, pause = DEBOUNCE_MS) {
    const before = fragment.current;
    const now = fragmentAt(next, at, skippedTypes);
    fragment.current = now;
    if (before?.type === now?.type && before?.value === now?.value) return;
    if (before?.type === 'mentions' && before.value && !now && next.startsWith(before.value, before.start))
      onMentionTyped?.(before.value);
    clearTimeout(timer.current);
    timer.current = setTimeout(
      () => toggle?.(now ? { show: true, type: now.type, valueForSearching: now.value } : { show: false }),
      pause,
    );
  }

  useImperativeHandle(ref, () => ({
    focus: () => entry.current?.focus(),
    blur: () => entry.current?.blur(),
    setText(...next) {
      entry.current?.setText(...next);
      // Don't show suggestions for text that wasn't typed.
      clearTimeout(timer.current);
      fragment.current = null;
      toggle?.({ show: false });
    },
    insert(sign) {
      const filled = insertSign(text, caret.current, sign);
      entry.current?.focus();
      if (!hasRoomFor(filled.text)) return;
      entry.current?.setText(filled.text, filled.caret);
      fragment.current = null;
      follow(filled.text, filled.caret, 0);
    },
  }));

  const apply = useStable((result: Result) => {
    const typed = fragment.current;
    const name = ('handle' in result && result.handle) || ('name' in result && result.name) || '';
    if (typed && name) {
      const filled = completeFragment(text, typed, name);
      if (hasRoomFor(filled.text)) {
        entry.current?.setText(filled.text, filled.caret);
        insertedEnd.current = filled.caret;
      }
      // Return the focus to the field, which has lost it if the user tabbed to the suggestion.
      entry.current?.focus();
    }
    // Don't request suggestions for the completed word.
    clearTimeout(timer.current);
    selectedResultCallback?.();
  });
  useEffect(() => {
    if (selectedResult) apply(selectedResult);
  }, [apply, selectedResult]);

  return (
    <TextEntry
      keyboardType={Platform.OS === 'ios' ? 'twitter' : 'default'}
      allowFontScaling={false}
      {...input}
      ref={entry}
      value={text}
      onChangeText={change}
      onCaret={(at) => void (caret.current = at)}
      onEdit={({ text: entered, range, previousText }, at) => {
        caret.current = at;
        const next = previousText.slice(0, range.start) + entered + previousText.slice(range.end);
        // Insert a space before a letter typed right after an inserted "@ben". Otherwise the mention would be lost.
        const isNextWord = range.start === insertedEnd.current && range.end === range.start && /^\w/.test(entered);
        insertedEnd.current = undefined;
        if (isNextWord && hasRoomFor(`${next} `))
          return entry.current?.setText(`${next.slice(0, range.start)} ${next.slice(range.start)}`, at + 1);
        follow(next, at);
      }}
    />
  );
}

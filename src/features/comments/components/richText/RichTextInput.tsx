import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Platform, type TextInputProps } from 'react-native';
import type { Hashtag, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { TextEntry, type TextEntryControls } from '@/platform/TextEntry';
import { fillIn, fragmentAt, type Fragment, type ResultType } from './fragment';

export type Result = User | Hashtag;

/** Opens the list of suggestions for what is being typed, or closes it. */
export interface Toggle {
  show: boolean;
  type?: ResultType;
  valueForSearching?: string;
}

interface Props extends Omit<TextInputProps, 'value' | 'onChangeText' | 'selection'> {
  onChangeText(text: string): void;
  toggleTextResultsCallback?(toggle: Toggle): void;
  /** What the user has picked: it takes the place of what they had typed of it. */
  selectedResult?: Result | null;
  selectedResultCallback?(): void;
  ref?: Ref<TextEntryControls>;
}

/** A burst of typing asks for suggestions once. */
const PAUSE_MS = 500;

/** A text box for words with hashtags and people in them. */
export function RichTextInput(props: Props) {
  const { defaultValue = '', onChangeText, selectedResult, ref, ...rest } = props;
  const { toggleTextResultsCallback: toggle, selectedResultCallback, ...input } = rest;
  const [text, setText] = useState(defaultValue);
  const entry = useRef<TextEntryControls>(null);
  const fragment = useRef<Fragment | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useImperativeHandle(ref, () => entry.current!);
  useEffect(() => () => clearTimeout(timer.current), []);

  const change = (next: string) => {
    setText(next);
    onChangeText(next);
  };

  function follow(next: string, caret: number) {
    const before = fragment.current;
    const now = fragmentAt(next, caret);
    fragment.current = now;
    if (before?.type === now?.type && before?.value === now?.value) return;
    clearTimeout(timer.current);
    timer.current = setTimeout(
      () => toggle?.(now ? { show: true, type: now.type, valueForSearching: now.value } : { show: false }),
      PAUSE_MS,
    );
  }

  const apply = useStable((result: Result) => {
    const typed = fragment.current;
    const name = ('handle' in result && result.handle) || ('name' in result && result.name) || '';
    if (typed && name) {
      const filled = fillIn(text, typed, name);
      entry.current?.setText(filled.text, filled.caret);
    }
    // The finished word is no new question.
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
      onEdit={({ text: entered, range, previousText }, caret) =>
        follow(previousText.slice(0, range.start) + entered + previousText.slice(range.end), caret)
      }
    />
  );
}

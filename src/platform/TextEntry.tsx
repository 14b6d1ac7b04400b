import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { dialogs } from './dialogs';
import { focusField } from './focusField';
import { editBetween, type TextEdit } from './textEdit';

export interface TextEntryControls {
  focus(): void;
  blur(): void;
  /** Replaces the text and moves the caret, as if the user had done it. */
  setText(text: string, caret?: number): void;
}

interface Props extends Omit<TextInputProps, 'onChangeText' | 'value' | 'selection' | 'defaultValue'> {
  value: string;
  onChangeText(text: string): void;
  onEdit?(edit: TextEdit, caret: number): void;
  onCaret?(caret: number): void;
  ref?: Ref<TextEntryControls>;
}

/** Shorter insertions may come from swipe typing or autocorrect, so they don't count as pasted. */
const MIN_PASTE_LENGTH = 30;

/** A text field that reports what was typed and where, for "#" and "@" suggestions. */
export function TextEntry({ value, onChangeText, onEdit, onCaret, onSelectionChange, ref, ...rest }: Props) {
  const input = useRef<TextInput>(null);
  const now = useRef({ text: value, caret: value.length });
  /** Caret position set by the app. Cleared on the next user input. Otherwise, the user couldn't move the caret. */
  const [selection, setSelection] = useState<{ start: number; end: number }>();

  useEffect(() => {
    if (now.current.text !== value) now.current = { text: value, caret: value.length };
  }, [value]);

  function change(text: string, caret: number) {
    const edit = editBetween(now.current.text, text, caret);
    now.current = { text, caret };
    onChangeText(text);
    onEdit?.(edit, caret);
    return edit;
  }

  useImperativeHandle(ref, () => ({
    focus() {
      const isFocused = input.current?.isFocused();
      focusField(input.current);
      // Browsers place the caret before existing text. If the field already has focus, keep what the user selected.
      const { caret } = now.current;
      if (Platform.OS === 'web' && !isFocused) setSelection({ start: caret, end: caret });
    },
    blur: () => input.current?.blur(),
    setText(text, caret = text.length) {
      change(text, caret);
      setSelection({ start: caret, end: caret });
    },
  }));

  const { height, maxHeight } = StyleSheet.flatten(rest.style) ?? {};
  return (
    <TextInput
      // A field that grows with its text must not scroll by itself. Otherwise, on iPhones, the page wouldn't scroll to
      // the caret, which would disappear behind the keyboard.
      scrollEnabled={height !== undefined || maxHeight !== undefined}
      {...rest}
      ref={input}
      value={value}
      selection={selection}
      onChangeText={(text) => {
        // The caret is reported after the text. Until then, its distance from the end is assumed to be unchanged.
        const behind = now.current.text.length - now.current.caret;
        setSelection(undefined);
        const { text: inserted } = change(text, Math.max(0, text.length - behind));
        // The system cuts off pasted text at the limit without telling the user. If an emoji doesn't fit, the text ends
        // one character earlier, hence the `- 1`.
        const { maxLength = Infinity } = rest;
        if (text.length >= maxLength - 1 && inserted.length >= MIN_PASTE_LENGTH)
          dialogs.alert('', `Only ${maxLength} characters fit here. Please check what you have pasted.`);
      }}
      onSelectionChange={(event) => {
        const caret = event.nativeEvent.selection.end;
        now.current.caret = caret;
        setSelection(undefined);
        onCaret?.(caret);
        onSelectionChange?.(event);
      }}
    />
  );
}

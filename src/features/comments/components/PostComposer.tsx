import { useEffect, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { growingField } from '@/ui/kit/growingField';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AutoTagButtons } from './AutoTagButtons';
import { RichTextInput, type RichTextControls } from './richText/RichTextInput';
import { RichTextResults } from './richText/RichTextResults';
import type { useRichText } from './richText/useRichText';

interface Props {
  label: string;
  placeholder: string;
  text: string;
  onChangeText(text: string): void;
  richText: ReturnType<typeof useRichText>;
  editable?: boolean;
  above?: ReactNode;
  below?: ReactNode;
}

const { ASK_TEXT_MAX } = Constants.STRING_LENGTHS;

/** Scrolls to the end of the text each time the user has typed this many characters. */
const SCROLL_STEP = 25;
const SCROLL_DELAY_MS = 500;
/** Focusing earlier would interrupt the screen's opening animation. */
const FOCUS_DELAY_MS = 400;

export function PostComposer({ label, placeholder, text, onChangeText, richText, editable, above, below }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();

  const input = useRef<RichTextControls>(null);
  useEffect(() => {
    const timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  // While the user types, keep the end of the text visible above the keyboard. Don't use `scrollToEnd`: it would scroll
  // to the content below the text and, on small phones, push the text out of view.
  const page = useRef<ScrollView>(null);
  const sizes = useRef({ above: 0, text: 0 });
  /** Height of the page's visible part. The keyboard and suggestions make it smaller. */
  const [room, setRoom] = useState(0);
  const growsAtEnd = useRef(true);
  const length = Math.floor(text.length / SCROLL_STEP);
  useEffect(() => {
    if (!growsAtEnd.current) return undefined;
    const timer = setTimeout(() => {
      const { above, text: own } = sizes.current;
      page.current?.scrollTo({ y: Math.max(0, above + own - room) });
    }, SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [length, room]);
  /**
   * The text in the field. It may differ from `text`, because the draft of a failed post is restored even while the
   * form is open.
   */
  const entered = useRef(text);
  useLayoutEffect(() => {
    if (text !== entered.current) input.current?.setText(text);
  }, [text]);
  const write = (next: string) => {
    entered.current = next;
    growsAtEnd.current = next.startsWith(text) || text.startsWith(next);
    onChangeText(next);
  };

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE, paddingBottom: keyboard }]}>
      <ScrollView
        ref={page}
        keyboardShouldPersistTaps="handled"
        style={richText.results.show ? styles.least : styles.all}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      >
        {above}
        <RichTextInput
          {...richText.input}
          ref={input}
          aria-label={label}
          multiline
          submitBehavior="blurAndSubmit" // ignored by browsers, where Enter adds a line
          autoCorrect
          autoComplete="off"
          autoCapitalize="sentences"
          returnKeyType="done"
          maxLength={ASK_TEXT_MAX}
          editable={editable}
          defaultValue={text}
          placeholder={placeholder}
          placeholderTextColor={Colors.BLACK_50}
          selectionColor={Colors.PRIMARY_BLUE}
          style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 24), styles.text]}
          onChangeText={write}
          onLayout={({ nativeEvent }) => void (sizes.current.above = nativeEvent.layout.y)}
          onContentSizeChange={({ nativeEvent }) => void (sizes.current.text = nativeEvent.contentSize.height)}
        />
        {below}
      </ScrollView>
      <View style={[styles.foot, { borderColor: Colors.BLACK_15, paddingBottom: (keyboard ? 0 : bottom) + 8 }]}>
        <AutoTagButtons imageAttached populateInput={({ value }) => input.current?.insert(value)} />
        <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>{`${text.length}/${ASK_TEXT_MAX}`}</Text>
      </View>
      <RichTextResults {...richText.results} style={styles.results} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...Columns.reading, flex: 1 },
  all: { flex: 1 },
  least: { flexGrow: 0 },
  text: {
    minHeight: 150,
    ...growingField,
    lineHeight: 28,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingVertical: 8,
    marginBottom: 16,
    textAlignVertical: 'top',
    outlineStyle: 'none' as 'solid',
  },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingTop: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  results: { flexShrink: 1 },
});

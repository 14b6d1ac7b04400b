import { useEffect, useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View, type LayoutChangeEvent } from 'react-native';
import { Constants } from '@/core/Constants';
import { HashtagHelper } from '@/core/HashtagHelper';
import type { List } from '@/core/types';
import { RichTextInput, type RichTextControls } from '@/features/comments/components/richText/RichTextInput';
import { RichTextResults } from '@/features/comments/components/richText/RichTextResults';
import { windowEdges } from '@/platform/WindowEdges';
import { growingField } from '@/ui/kit/growingField';
import { Separator } from '@/ui/kit/Separator';
import { ToggleRow } from '@/ui/kit/ToggleRow';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import type { ListForm } from './useListForm';

interface Props {
  form: ListForm;
  /** The list being edited. Its hashtags are suggested as soon as the user types a "#". */
  list?: List;
  head?: ReactNode;
  descriptionLabel?: string;
  /** Whether the title is already filled in. If so, its field isn't focused. */
  isTitled?: boolean;
  /** Hides the privacy switch. */
  isShared?: boolean;
  isSending?: boolean;
  children?: ReactNode;
}

const { LIST_TITLE, LIST_DESCRIPTION } = Constants.STRING_LENGTHS;
const ONLY_HASHTAGS = [Constants.TEXT_RESULT_TYPES.MENTIONS] as const;
const HIDDEN = { show: false };
/** The height of a description of up to two lines. */
const MIN_DESCRIPTION_HEIGHT = 72;

export function ListFields(props: Props) {
  const { form, list, head, descriptionLabel = 'Add description', isTitled, isShared, isSending, children } = props;
  const { forTitle, forDescription, titleField } = form;
  const { Colors, TextStyles } = useTheme().Theme;
  const descriptionField = useRef<RichTextControls>(null);
  const keyboard = useKeyboardHeight();
  const focusTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (isTitled) return undefined;
    // Wait for the screen transition.
    focusTimer.current = setTimeout(() => titleField.current?.focus(), 400);
    return () => clearTimeout(focusTimer.current);
  }, [isTitled, titleField]);

  const page = useRef<ScrollView>(null);
  const place = useRef({ y: 0, height: 0 });
  /**
   * The keyboard and the suggested hashtags leave little room. This shows the description in it or, if it is long, its
   * last lines.
   */
  const showDescription = ({ nativeEvent }: LayoutChangeEvent) => {
    const isTight = !!keyboard && forDescription.results.show;
    const { y, height } = place.current;
    const above = height > MIN_DESCRIPTION_HEIGHT ? Math.max(0, height - nativeEvent.layout.height) : 0;
    if (isTight) page.current?.scrollTo({ y: y + above, animated: false });
  };

  const looks = { placeholderTextColor: Colors.BLACK_40, selectionColor: Colors.PRIMARY_BLUE };
  const serif = (size: number) => TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, size);
  const sources = list && HashtagHelper.getSourceObjects({ list });
  // Suggested users replace the rest of the form. Suggested hashtags leave it visible.
  const isNaming = forTitle.isNaming || forDescription.isNaming;
  const resultsStyle = [styles.results, !isNaming && styles.tags];
  const label = [TextStyles.unlucky, styles.label, { color: Colors.BLACK_50 }];

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE, paddingBottom: keyboard }]}>
      <ScrollView
        ref={page}
        keyboardShouldPersistTaps="handled"
        style={isNaming ? styles.least : styles.all}
        contentContainerStyle={keyboard ? null : styles.content}
        onLayout={showDescription}
      >
        {head}
        <Text aria-hidden style={label}>
          Title
        </Text>
        <RichTextInput
          {...looks}
          {...forTitle.input}
          aria-label="Title"
          ref={titleField}
          multiline
          editable={!isSending}
          blurOnSubmit
          autoCorrect={!list}
          returnKeyType="next"
          maxLength={LIST_TITLE}
          defaultValue={form.title}
          placeholder="Name your list"
          skippedTypes={ONLY_HASHTAGS}
          style={[serif(32), styles.title]}
          onChangeText={form.setTitle}
          onFocus={() => forDescription.input.toggleTextResultsCallback(HIDDEN)}
          onSubmitEditing={() => descriptionField.current?.focus()}
        />
        <Text aria-hidden style={label}>
          {descriptionLabel}
        </Text>
        <RichTextInput
          {...looks}
          {...forDescription.input}
          ref={descriptionField}
          aria-label="Description"
          multiline
          editable={!isSending}
          submitBehavior="blurAndSubmit" // ignored by browsers, where Enter adds a line
          autoCorrect
          returnKeyType="done"
          maxLength={LIST_DESCRIPTION}
          defaultValue={form.description}
          style={[serif(18), styles.description]}
          onChangeText={form.setDescription}
          onLayout={({ nativeEvent }) => (place.current = nativeEvent.layout)}
          onFocus={() => {
            clearTimeout(focusTimer.current); // the user focused this field before the timer focused the title
            forTitle.input.toggleTextResultsCallback(HIDDEN);
          }}
        />
        <View style={isNaming && styles.away}>
          <Separator />
          {isShared ? null : (
            <SwitchRow
              title="Make private"
              text="Only you can see your private lists"
              isOn={form.isPrivate}
              disabled={isSending}
              onChange={form.setPrivate}
            />
          )}
          {children}
        </View>
      </ScrollView>
      <RichTextResults {...forTitle.results} sourceObjects={sources} style={resultsStyle} />
      <RichTextResults {...forDescription.results} sourceObjects={sources} style={resultsStyle} />
    </View>
  );
}

interface SwitchProps {
  title: string;
  text: string;
  isOn: boolean;
  disabled?: boolean;
  onChange(isOn: boolean): void;
}

export function SwitchRow({ title, text, ...toggle }: SwitchProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <ToggleRow label={title} {...toggle} style={styles.switch}>
      <Text style={TextStyles.h5_5}>{title}</Text>
      <Text style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>{text}</Text>
    </ToggleRow>
  );
}

const styles = StyleSheet.create({
  page: { ...Columns.reading, flex: 1, paddingHorizontal: Constants.PAGE_SIDE },
  all: { flex: 1 },
  least: { flexGrow: 0 },
  content: { paddingBottom: windowEdges.bottom },
  away: { display: 'none' },
  label: { marginTop: 20 },
  title: { lineHeight: 36, minHeight: 44, paddingVertical: 4, outlineStyle: 'none' as 'solid', ...growingField },
  description: {
    lineHeight: 24,
    minHeight: MIN_DESCRIPTION_HEIGHT,
    textAlignVertical: 'top',
    paddingVertical: 8,
    outlineStyle: 'none' as 'solid',
    ...growingField,
  },
  switch: { paddingVertical: 20 },
  results: { flexShrink: 1 },
  tags: { flexShrink: 0, maxHeight: 180 },
});

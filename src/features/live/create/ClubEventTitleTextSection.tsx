import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { RichTextInput, type RichTextControls } from '@/features/comments/components/richText/RichTextInput';
import { growingField } from '@/ui/kit/growingField';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  placeholder: string;
  /** Initial text. */
  name: string;
  onChangeText(text: string): void;
  maxLength: number;
  hasBottomBorder?: boolean;
  hasTextCounter?: boolean;
  /** Focuses the field when the page opens, and keeps the text free of line breaks in browsers too. */
  isTitle?: boolean;
  style?: StyleProp<ViewStyle>;
}

const FOCUS_DELAY_MS = 400;

export function ClubEventTitleTextSection(props: Props) {
  const { placeholder, name, onChangeText, maxLength, hasBottomBorder, hasTextCounter, isTitle, style } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [length, setLength] = useState(name.length);
  const field = useRef<RichTextControls>(null);
  useEffect(() => {
    if (!isTitle) return undefined;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isTitle]);

  return (
    // This button is only for taps. Keyboard and screen reader users focus the field itself.
    <TouchableButton
      accessible={false}
      role="none"
      tabIndex={-1}
      activeOpacity={1}
      style={[styles.section, hasBottomBorder && { borderBottomWidth: 1, borderColor: Colors.E5E5EA }, style]}
      onPress={() => field.current?.focus()}
    >
      <RichTextInput
        ref={field}
        aria-label={placeholder}
        multiline
        submitBehavior="blurAndSubmit" // ignored by browsers, where Enter adds a line to the description
        blurOnSubmit={isTitle}
        onSubmitEditing={isTitle ? Keyboard.dismiss : undefined}
        autoCorrect
        autoComplete="off"
        autoCapitalize="sentences"
        returnKeyType="done"
        maxLength={maxLength}
        defaultValue={name}
        placeholder={placeholder}
        placeholderTextColor={Colors.MEDIUM_GREY}
        selectionColor={Colors.PRIMARY_BLUE}
        style={[TextStyles.h5, styles.input]}
        onChangeText={(text) => {
          setLength(text.length);
          onChangeText(text);
        }}
      />
      {hasTextCounter ? (
        <Text style={[TextStyles.small, styles.counter, { color: Colors.BLACK_50 }]}>{`${length}/${maxLength}`}</Text>
      ) : null}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 12, gap: 4 },
  input: {
    flexGrow: 1,
    ...growingField,
    lineHeight: 22,
    textAlignVertical: 'top',
    outlineStyle: 'none' as 'solid',
  },
  counter: { alignSelf: 'flex-end' },
});

import { useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, useWindowDimensions } from 'react-native';
import { Constants } from '@/core/Constants';
import { TextEntry, type TextEntryControls } from '@/platform/TextEntry';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { useTheme } from '@/ui/theme/useTheme';
import { TitleAction, TitleBar } from '../TitleBar';
import type { Review } from './useReview';

interface Props {
  title: string;
  placeholder: string;
  review: Review;
  onCancel(): void;
}

/** Opening the keyboard during the tray's animation would make both stutter. */
const FOCUS_DELAY_MS = 500;
const MAX_HEIGHT = 300;
/** Height of the title bar and the space above it. */
const HEADER_HEIGHT = 110;

export function ReviewView({ title, placeholder, review, onCancel }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { height } = useWindowDimensions();
  const keyboard = useKeyboardHeight();
  const input = useRef<TextEntryControls>(null);

  useEffect(() => {
    const timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <>
      <TitleBar
        isTop
        title={title}
        left={<TitleAction text="Cancel" color={Colors.RED} onPress={onCancel} />}
        right={
          review.isSending ? (
            <ActivityIndicator aria-label="Sending" size="small" color={Colors.PRIMARY_BLUE} style={styles.sending} />
          ) : (
            <TitleAction text="Done" color={Colors.PRIMARY_BLUE} disabled={!review.canSend} onPress={review.send} />
          )
        }
      />
      <TextEntry
        ref={input}
        aria-label="Your review"
        multiline
        autoCorrect
        autoCapitalize="sentences"
        enablesReturnKeyAutomatically
        editable={!review.isSending}
        maxLength={review.maxLength}
        placeholder={placeholder}
        placeholderTextColor={Colors.BLACK_40}
        selectionColor={Colors.PRIMARY_BLUE}
        value={review.text}
        onChangeText={review.setText}
        style={[TextStyles.h4, styles.text, { height: Math.min(MAX_HEIGHT, height - keyboard - HEADER_HEIGHT) }]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  text: {
    marginTop: 12,
    paddingHorizontal: 20,
    paddingVertical: 8,
    fontFamily: Constants.FONTS.MILLER_TEXT,
    lineHeight: 25,
    textAlign: 'left',
    textAlignVertical: 'top',
    outlineStyle: 'none' as 'solid',
  },
  sending: { marginRight: 20 },
});

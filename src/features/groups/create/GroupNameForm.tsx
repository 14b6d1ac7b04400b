import { useEffect, useRef } from 'react';
import { Platform, StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { TextEntry, type TextEntryControls } from '@/platform/TextEntry';
import { CssLinearGradient } from '@/ui/kit/CssLinearGradient';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { whiteText } from '@/ui/theme/whiteText';

export const GRADIENTS: Record<string, string> = DefaultColors.CLUB_GRADIENTS;

interface Props {
  name: string;
  /** Placeholder, and the group's name if the field is left empty. */
  start: string;
  gradient: string;
  onName(name: string): void;
  onGradient(name: string): void;
  /** Called when the user presses Enter in a browser. */
  onDone(): void;
  isBusy?: boolean;
}

const MAX_LENGTH = 40;

export function GroupNameForm({ name, start, gradient, onName, onGradient, onDone, isBusy }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const field = useRef<TextEntryControls>(null);
  useEffect(() => {
    // Wait for the page's opening animation.
    const timer = setTimeout(() => field.current?.focus(), 400);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.form}>
      <View style={styles.shadow}>
        <CssLinearGradient cssGradient={GRADIENTS[gradient]} style={styles.card}>
          <View style={styles.content}>
            <Text style={[TextStyles.unlucky, styles.white]}>Name your group</Text>
            <TextEntry
              ref={field}
              aria-label="Name of the group"
              multiline
              // In a browser, Enter submits the form. On phones, Return must not create a group with a half-typed name.
              blurOnSubmit={Platform.OS === 'web'}
              numberOfLines={2}
              maxLength={MAX_LENGTH}
              editable={!isBusy}
              value={name}
              placeholder={start}
              placeholderTextColor="rgba(255, 255, 255, 0.7)"
              selectionColor={DefaultColors.WHITE}
              style={[TextStyles.h4, TextStyles.semiBold, styles.field]}
              onChangeText={(text) => onName(text.replaceAll('\n', ' '))}
              onSubmitEditing={onDone}
            />
          </View>
        </CssLinearGradient>
      </View>
      <Text style={[TextStyles.regular, { color: Colors['8E8E93'] }]}>Personalize your background</Text>
      <View role="radiogroup" aria-label="Background" style={styles.row}>
        {Object.entries(GRADIENTS).map(([key, css]) => (
          <TouchableButton
            key={key}
            role="radio"
            aria-label={key}
            aria-checked={key === gradient}
            disabled={isBusy}
            hitSlop={7}
            onPress={() => {
              groupEvents.trackDidUserSelectGroupColor({ color: key });
              onGradient(key);
            }}
          >
            <CssLinearGradient cssGradient={css} style={styles.swatch}>
              {key === gradient ? <View style={styles.ring} /> : null}
            </CssLinearGradient>
          </TouchableButton>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { alignItems: 'center', gap: 16 },
  shadow: { borderRadius: 16, boxShadow: [{ offsetX: 0, offsetY: 1, blurRadius: 16, color: 'rgba(0, 0, 0, 0.2)' }] },
  card: { width: 280, height: 120, borderRadius: 16, overflow: 'hidden' },
  content: { flex: 1, padding: 20, gap: 8 },
  white: whiteText,
  field: {
    ...whiteText,
    height: 50,
    padding: 0,
    lineHeight: 22,
    textAlignVertical: 'top',
    borderBottomWidth: 1,
    borderColor: DefaultColors.WHITE,
    outlineStyle: 'none' as 'solid',
  },
  row: { width: 280, flexDirection: 'row', justifyContent: 'space-between' },
  swatch: { width: 32, height: 32, borderRadius: 16, overflow: 'hidden' },
  ring: { width: 26, height: 26, margin: 3, borderWidth: 1, borderRadius: 13, borderColor: DefaultColors.WHITE },
});

import type { ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, Text, TextInput, View, type TextInputProps } from 'react-native';
import { Constants } from '@/core/Constants';
import { Gradient } from '@/platform/Gradient';
import { windowEdges } from '@/platform/WindowEdges';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { Loader } from '@/ui/kit/Loader';
import { ModalLayer } from '@/ui/kit/ModalLayer';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  titleColor?: string;
  closeText: string;
  onClose(): void;
  /** Explains what the message is about. */
  children: ReactNode;
  label: string;
  input: TextInputProps;
  sendText: string;
  canSend?: boolean;
  isSending: boolean;
  onSend(): void;
}

const TYPING: TextInputProps = {
  autoFocus: true,
  autoCorrect: true,
  autoCapitalize: 'none',
  returnKeyType: 'done',
  submitBehavior: 'blurAndSubmit', // ignored by browsers, where Enter adds a line
};

export function MessagePage({ title, titleColor, closeText, children, label, input, sendText, ...rest }: Props) {
  const { canSend = true, isSending, onClose, onSend } = rest;
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const ready = canSend && !isSending;
  return (
    <ModalLayer staysOnLink animationType="slide" transparent={false} aria-label={title} onClose={onClose}>
      <AboveKeyboard style={[Layout.background, { paddingTop: windowEdges.top }]}>
        <View style={[styles.bar, { borderColor: Colors.BLACK_15 }]}>
          <TouchableButton style={styles.close} onPress={onClose}>
            <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>{closeText}</Text>
          </TouchableButton>
          <Text role="heading" style={[TextStyles.h5, TextStyles.bold, titleColor ? { color: titleColor } : null]}>
            {title}
          </Text>
        </View>
        <ScrollView
          automaticallyAdjustKeyboardInsets
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.page}
        >
          <Text style={[TextStyles.h5, styles.text]}>{children}</Text>
          <Text aria-hidden style={[TextStyles.unlucky, TextStyles.bold, styles.label]}>
            {label}
          </Text>
          <TextInput
            aria-label={label}
            {...TYPING}
            placeholderTextColor={Colors.BLACK_50}
            selectionColor={Colors.PRIMARY_BLUE}
            onSubmitEditing={Platform.OS === 'web' && ready ? onSend : undefined}
            {...input}
            style={[
              TextStyles.h5,
              styles.input,
              { borderColor: Colors.BLACK_30, outlineColor: Colors.PRIMARY_BLUE },
              input.style,
            ]}
          />
          <TouchableButton
            aria-label={sendText}
            aria-busy={isSending}
            disabled={!ready}
            style={styles.send}
            onPress={onSend}
          >
            <Gradient
              colors={ready ? Colors.GRADIENTS.PRIMARY : [Colors.BLACK_08, Colors.BLACK_08]}
              start={{ x: 0, y: 0.5 }}
              end={{ x: 1, y: 0.5 }}
              style={styles.ground}
            >
              {isSending ? (
                <Loader size="small" />
              ) : (
                <Text
                  style={[TextStyles.h5, TextStyles.semiBold, { color: ready ? DefaultColors.WHITE : Colors.BLACK_50 }]}
                >
                  {sendText}
                </Text>
              )}
            </Gradient>
          </TouchableButton>
        </ScrollView>
      </AboveKeyboard>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  close: { position: 'absolute', left: 0, height: 52, paddingHorizontal: 20, justifyContent: 'center' },
  page: { ...Columns.form, padding: Constants.PAGE_SIDE, paddingBottom: 40 },
  text: { lineHeight: 23 },
  label: { marginTop: 24, marginBottom: 8 },
  input: { minHeight: 48, paddingHorizontal: 12, paddingVertical: 10, borderWidth: 1, borderRadius: 8, lineHeight: 21 },
  send: { alignSelf: 'center', marginTop: 28 },
  ground: { width: 220, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
});

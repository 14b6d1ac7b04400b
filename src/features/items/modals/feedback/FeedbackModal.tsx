import { ScrollView, StyleSheet, Text, TextInput, useWindowDimensions, View } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { growingField } from '@/ui/kit/growingField';
import { Loader } from '@/ui/kit/Loader';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { Subject } from './cardReport';
import { SubjectSummary } from './SubjectSummary';
import { useFeedback } from './useFeedback';

const MAX_WIDTH = 480;

/** Collects feedback on the app, or on a card on the Today tab. */
function FeedbackForm({ navigation, route }: ScreenProps<'FeedbackModal'>) {
  const params = route.params ?? {};
  const { item, todayType = '', startFocused = true, title = 'Give us feedback' } = params;
  const { Colors, TextStyles } = useTheme().Theme;
  const window = useWindowDimensions();
  const keyboard = useKeyboardHeight();
  const feedback = useFeedback(params, () => closeSelf({ navigation, route }));

  return (
    <Layer label={title} ground={DefaultColors.BLACK_70} contentStyle={[styles.screen, { paddingBottom: keyboard }]}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <ModalCard style={[styles.card, { width: Math.min(window.width - 40, MAX_WIDTH) }]}>
          <Text role="heading" style={[TextStyles.h1_5, TextStyles.weightMedium, styles.title]}>
            {title}
          </Text>
          <Text style={[TextStyles.h5_5, styles.body]}>
            {params.bodyText ?? 'Sounds like we can do better. Please tell us what we can improve.'}
          </Text>
          {item && todayType !== 'Quiz' ? <SubjectSummary subject={item as Subject} todayType={todayType} /> : null}
          <TextInput
            aria-label="Your feedback"
            multiline
            scrollEnabled={false} // lets iPhones scroll the dialog to the caret
            autoCorrect
            // oxlint-disable-next-line jsx-a11y/no-autofocus -- this is the dialog's only field
            autoFocus={startFocused}
            placeholder={params.inputPlaceholder ?? 'Type your feedback here.'}
            placeholderTextColor={Colors.BLACK_50}
            selectionColor={Colors.PRIMARY_BLUE}
            value={feedback.text}
            onChangeText={feedback.setText}
            style={[TextStyles.h5, styles.input, { borderColor: Colors.BLACK_30, outlineColor: Colors.PRIMARY_BLUE }]}
          />
          <View style={styles.send}>
            {feedback.isSending ? (
              <Loader size="small" />
            ) : (
              <ModalButton wide text="Send" disabled={!feedback.canSend} onPress={feedback.send} />
            )}
          </View>
          <ModalLink text="No thanks" onPress={feedback.decline} />
        </ModalCard>
      </ScrollView>
    </Layer>
  );
}

export const FeedbackModal = withModalBehavior(FeedbackForm);
export default FeedbackModal;

const styles = StyleSheet.create({
  screen: { padding: 0 },
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 24 },
  card: { maxWidth: MAX_WIDTH, gap: 0, padding: 10 },
  title: { marginTop: 12, textAlign: 'center', lineHeight: 30 },
  body: { marginTop: 8, marginHorizontal: 10, textAlign: 'center', lineHeight: 22 },
  input: {
    alignSelf: 'stretch',
    minHeight: 100,
    ...growingField,
    margin: 10,
    padding: 10,
    borderWidth: 1,
    borderRadius: 8,
    lineHeight: 21,
    textAlignVertical: 'top',
  },
  send: { height: 44, marginTop: 8, alignItems: 'center', justifyContent: 'center' },
});

import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ReportVideoTracking } from '@/analytics/events/ReportVideoTracking';
import type { Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { CheckMark } from '@/ui/icons/CheckMark';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const REASONS = ['Incorrect Video Playing', 'Innapropriate Content', 'Video Slow to Load', 'Video Not Playing'];
/** Corrects the spelling on the screen only, because analytics already has reports with the old one. */
const LABELS: Record<string, string> = { 'Innapropriate Content': 'Inappropriate Content' };

/** Asks what's wrong with a trailer. The answer only goes to analytics. */
export function ReportVideoModal({ item, dismissModalCallback }: { item: Item; dismissModalCallback(): void }) {
  const { TextStyles } = useTheme().Theme;
  const [reason, setReason] = useState('');
  const tellShown = useStable(() => ReportVideoTracking.didShowReportModal(item));
  useEffect(() => tellShown(), [tellShown]);

  const cancel = () => {
    ReportVideoTracking.didCancelIssueSubmission(item);
    dismissModalCallback();
  };
  const submit = () => {
    ReportVideoTracking.didSubmitIssue(reason, item);
    dismissModalCallback();
  };
  return (
    <View
      role="dialog"
      aria-modal
      aria-label="Report Issue With Video"
      style={[StyleSheet.absoluteFill, styles.ground]}
    >
      <View style={styles.panel}>
        <Text role="heading" style={[TextStyles.h4, TextStyles.semiBold, styles.title]}>
          Report Issue With Video
        </Text>
        <ScrollView role="radiogroup" style={styles.reasons}>
          {REASONS.map((text) => {
            const isChosen = text === reason;
            const color = isChosen ? DefaultColors.WHITE : DefaultColors.WHITE_60;
            return (
              <TouchableButton
                key={text}
                role="radio"
                aria-checked={isChosen}
                style={styles.reason}
                onPress={() => setReason(text)}
              >
                <Text style={[TextStyles.h5, TextStyles.semiBold, { color }]}>{LABELS[text] ?? text}</Text>
                {isChosen ? <CheckMark fill={color} /> : null}
              </TouchableButton>
            );
          })}
        </ScrollView>
        <View style={styles.foot}>
          <TouchableButton hitSlop={6} style={styles.button} onPress={cancel}>
            <Text style={[TextStyles.h5, TextStyles.semiBold, { color: DefaultColors.RASPBERRY }]}>Cancel</Text>
          </TouchableButton>
          <TouchableButton hitSlop={6} style={styles.button} onPress={submit}>
            <Text
              style={[
                TextStyles.h5,
                TextStyles.semiBold,
                { color: reason ? DefaultColors.PRIMARY_BLUE : DefaultColors.DARK_GREY },
              ]}
            >
              Submit
            </Text>
          </TouchableButton>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: DefaultColors.GLASS_BLACK_80, alignItems: 'center', justifyContent: 'center' },
  // In a portrait window, 40% alone would be too narrow.
  panel: {
    width: '40%',
    minWidth: 300,
    height: '70%',
    maxHeight: 360,
    padding: 16,
    borderRadius: 16,
    backgroundColor: DefaultColors.EXTRA_DARK_GREY,
  },
  title: {
    color: DefaultColors.WHITE,
    textAlign: 'center',
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: DefaultColors.WHITE,
  },
  reasons: { flex: 1, marginVertical: 8 },
  reason: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  foot: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { minHeight: 32, justifyContent: 'center', paddingHorizontal: 4 },
});

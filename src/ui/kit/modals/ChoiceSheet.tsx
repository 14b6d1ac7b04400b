import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { ChevronLeftIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  /** Closes the sheet without applying the selection. */
  onClose(): void;
  /** Label of the button that applies the selection. */
  action: string;
  canAct?: boolean;
  onAct(): void;
  children: ReactNode;
}

/** A sheet whose selection takes effect only when the user applies it. Render it in a `Layer`. */
export function ChoiceSheet({ title, onClose, action, canAct = true, onAct, children }: Props) {
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const insets = useSafeAreaInsets();
  return (
    <View style={[Layout.sheet, styles.sheet, { marginTop: insets.top + 48 }]}>
      <View style={styles.header}>
        <TouchableButton aria-label="Back" style={styles.back} onPress={onClose}>
          <ChevronLeftIcon fill={Colors.BLACK} />
        </TouchableButton>
        <Text role="heading" style={[TextStyles.h5, TextStyles.semiBold]}>
          {title}
        </Text>
        <TouchableButton disabled={!canAct} style={styles.act} onPress={onAct}>
          <Text style={[TextStyles.h5, { color: canAct ? Colors.PRIMARY_BLUE : Colors.AEAEB2 }]}>{action}</Text>
        </TouchableButton>
      </View>
      <ScrollView contentContainerStyle={{ paddingBottom: insets.bottom + 32 }}>{children}</ScrollView>
    </View>
  );
}

interface SectionProps {
  title: string;
  /** Displayed at the end of the heading's line. */
  end?: ReactNode;
  note?: string;
  children: ReactNode;
}

export function ChoiceSection({ title, end, note, children }: SectionProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View
      role="group"
      aria-label={title}
      style={[styles.section, { borderTopColor: Colors.PITCH_BLACK_15 ?? Colors.E3E3E3 }]}
    >
      <View style={styles.heading}>
        <Text style={[TextStyles.h5, TextStyles.semiBold]}>{title}</Text>
        {end}
      </View>
      <View style={styles.chips}>{children}</View>
      {note ? (
        <Text style={[TextStyles.small, TextStyles.semiBold, TextStyles.center, { color: Colors.BLACK_60 }]}>
          {note}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    ...Columns.grid,
    flex: 1,
  },
  header: { height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  back: { width: 76, height: 50, paddingLeft: 20, justifyContent: 'center' },
  act: { width: 76, height: 50, paddingRight: 20, alignItems: 'flex-end', justifyContent: 'center' },
  section: { borderTopWidth: 1, paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 16, gap: 12 },
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});

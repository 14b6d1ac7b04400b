import { StyleSheet, Text, View } from 'react-native';
import type { ClubEvent } from '@/core/types';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { closedReason } from '../store/doors';

/** Displayed instead of the room while the user can't join: says when the event starts, or that it has ended. */
export function ClosedDoor({ event }: { event?: ClubEvent | null }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.place}>
      <Text style={[TextStyles.h2, TextStyles.semiBold, styles.text]}>
        {event?.name ?? 'This event isn’t available'}
      </Text>
      {event ? <Text style={[TextStyles.h5, styles.text]}>{closedReason(event)}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 12 },
  text: { color: DefaultColors.WHITE, textAlign: 'center', lineHeight: 28 },
});

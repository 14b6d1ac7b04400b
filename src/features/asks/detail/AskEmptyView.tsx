import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { Ask } from '@/core/types';
import { ownerIdOf } from '@/records/knownPeople';
import { session } from '@/session/session';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { useWaitingForVesk } from '../live/useWaitingForVesk';

export const AskEmptyView = observer(function AskEmptyView({ ask }: { ask: Ask }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const isOwner = ownerIdOf(ask) === session.userId;
  const category = isScreenplayCategory(ask.categories) ? 'screenplay' : (ask.categories?.[0]?.toLowerCase() ?? '');
  const { waitingForVesk, veskSaying } = useWaitingForVesk(ask, category, isOwner);
  if (!waitingForVesk) return null;
  if (!isOwner) return <View style={styles.others} />;
  return (
    <View style={styles.own}>
      <View role="status" style={[styles.panel, { backgroundColor: Colors.VESK_BLUE }]}>
        <Text style={[TextStyles.h5, styles.line]}>{veskSaying}</Text>
        <LoaderAnimation style={styles.loader} />
        <View style={styles.by}>
          <Text style={[TextStyles.small, styles.spaced]}>ENHANCED BY</Text>
          <ZephrinImage source={ZephrinImages.VeskLogo} alt="Vesk" style={styles.logo} />
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  others: { minHeight: 300 },
  own: { ...Columns.reading, minHeight: 500 },
  panel: { flex: 1, margin: 50, padding: 24, borderRadius: 8, alignItems: 'center', justifyContent: 'center', gap: 24 },
  line: { textAlign: 'center', lineHeight: 24 },
  loader: { width: 50, height: 50 },
  by: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  spaced: { letterSpacing: 2 },
  logo: { width: 20, height: 20 },
});

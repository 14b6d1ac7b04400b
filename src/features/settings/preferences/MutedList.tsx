import { observer } from 'mobx-react-lite';
import { useEffect, useState, type ReactNode } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PreferenceService, type KnownPreferences } from '@/api/PreferenceService';
import { Constants } from '@/core/Constants';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import type { User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Notice } from '@/ui/kit/Notice';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

export type Muted = { key: string } & (
  | { heading: string }
  | { user: User; unmute(): void }
  | { name: string; unmute(): void }
);

interface Props {
  label: string;
  read(preferences: KnownPreferences): Muted[];
  empty: string;
}

const CARD_HEIGHT = 74;
const ROW_HEIGHT = CARD_HEIGHT + 8;

/** Returns the user's preferences, and fetches them if no other screen has. */
function usePreferences() {
  const { preferences } = PreferenceService;
  const [state, setState] = useState<'loading' | 'failed' | 'here'>(() =>
    Object.keys(preferences).length ? 'here' : 'loading',
  );
  useEffect(() => {
    if (state !== 'loading') return undefined;
    let isOpen = true;
    PreferenceService.getPreferences((loaded) => isOpen && setState(loaded ? 'here' : 'failed'));
    return () => void (isOpen = false);
  }, [state]);
  return { preferences, state, retry: () => setState('loading') };
}

export const MutedList = observer(function MutedList({ label, read, empty }: Props) {
  const { Colors } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const { preferences, state, retry } = usePreferences();
  const rows = read(preferences);
  const isFlat = rows.every((row) => !('heading' in row));
  const unmute = usePressGuard((row: Muted) => void ('unmute' in row && row.unmute()), DOUBLE_TAP_MS);

  let emptyState: ReactNode = <Notice text={empty} />;
  if (state === 'failed') emptyState = <Notice text="Error loading preferences" onRetry={retry} />;
  if (state === 'loading')
    emptyState = <ActivityIndicator aria-label="Loading" color={Colors.BLACK} style={styles.busy} />;
  return (
    <FlatList
      role="list"
      aria-label={label}
      data={rows}
      keyExtractor={({ key }) => key}
      renderItem={({ item }) => (
        <ErrorBoundary of={item} fallback={null}>
          <Row row={item} onUnmute={() => unmute(item)} />
        </ErrorBoundary>
      )}
      getItemLayout={isFlat ? (_, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index }) : undefined}
      ListEmptyComponent={<>{emptyState}</>}
      style={{ backgroundColor: Colors.F6F6F6 }}
      contentContainerStyle={[styles.page, { paddingBottom: bottom + 24 }]}
    />
  );
});

function Row({ row, onUnmute }: { row: Muted; onUnmute(): void }) {
  const { Colors, TextStyles, ShadowStyles } = useTheme().Theme;
  if ('heading' in row) {
    return (
      <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.weightBold, styles.heading]}>
        {row.heading}
      </Text>
    );
  }
  const isPerson = 'user' in row;
  return (
    <View style={[styles.card, ShadowStyles.defaultShadow, { backgroundColor: Colors.WHITE }]}>
      {isPerson ? (
        <TouchableButton role="link" style={styles.who} onPress={() => push('ProfileDetail', { userId: row.user._id })}>
          <Avatar user={row.user} size={55} />
          <BadgedName user={row.user} limitLines={2} textStyle={TextStyles.bold} style={styles.name} />
        </TouchableButton>
      ) : (
        <Text style={[TextStyles.h5, styles.name]}>{row.name}</Text>
      )}
      <TouchableButton style={styles.unmute} onPress={onUnmute}>
        <Text
          allowFontScaling={false}
          style={[TextStyles.regular, TextStyles.bold, { color: isPerson ? Colors.DRAGONFRUIT : Colors.PRIMARY_BLUE }]}
        >
          Unmute
        </Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...Columns.reading, flexGrow: 1, paddingTop: 8 },
  busy: { marginTop: 48 },
  heading: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 16, paddingBottom: 12, lineHeight: 22 },
  card: {
    height: CARD_HEIGHT,
    marginBottom: ROW_HEIGHT - CARD_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 20,
    paddingRight: 8,
  },
  who: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 14 },
  name: { flex: 1 },
  unmute: { width: 80, height: 44, alignItems: 'center', justifyContent: 'center' },
});

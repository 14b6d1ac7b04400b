import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { arcadeEvents } from '@/analytics/events/arcade';
import { setPageOrigin } from '@/analytics/groups/originProps';
import { wholeFeed } from '@/core/PagedFeed';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { gameOf, Games } from '../Games';
import { GameTitle } from '../GameTitle';
import { useToday } from '../useToday';
import { ArcadeHome } from './ArcadeHome';
import { DayCell } from './DayCell';

const itself = (day: string) => day;

/** Lists the daily editions of a game, latest first. "View More" loads earlier ones. */
export const ArcadeArchive = observer(function ArcadeArchive({ navigation, route }: ScreenProps<'ArcadeArchive'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const { arcadeStore } = useStores();
  const { game: wanted, gameId, origin: from = 'Arcade' } = route.params ?? {};
  const { id, icon, description } = gameOf(wanted?.id ?? gameId) ?? Games[0];
  const origin = setPageOrigin(from, 'Archive');
  const today = useToday();
  const [busy, setBusy] = useState<'first' | 'more' | null>('first');

  const load = useStable(async (kind: 'first' | 'more') => {
    const countDays = () => arcadeStore[`${id}Games`].length;
    const before = countDays();
    setBusy(kind);
    await (kind === 'more' ? arcadeStore.loadMoreForGame(id) : arcadeStore.loadGame(id));
    setBusy(null);
    if (kind === 'more' && countDays() === before && navigation.isFocused())
      overlays.simpleAlert('Oops!', 'Earlier days could not be loaded. Please try again.');
  });
  useEffect(() => void load('first'), [load, today]);
  useEffect(() => {
    arcadeEvents.gamePageViewed({ game: id, origin });
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the page opens
  }, []);

  // Leave out future days, which may have been loaded before the user changed the time zone.
  const games = arcadeStore[`${id}Games`];
  const days = useMemo(
    () => games.map(({ dateForQuery }) => dateForQuery).filter((day) => day <= today),
    [games, today],
  );
  const drawDay = useMemo(() => {
    const draw = (day: string) => <DayCell game={id} day={day} today={today} origin={origin} />;
    return draw;
  }, [id, today, origin]);

  return (
    <PagedList
      // Hide the loading indicator while days that are already displayed are reloaded.
      feed={{ ...wholeFeed(days, itself), busy: busy === 'first' && days.length ? null : busy }}
      row={drawDay}
      label="Days"
      empty={<Notice text="The days of this game could not be loaded." onRetry={() => void load('first')} />}
      placeholder={168}
      columns={2}
      gap={12}
      fixed
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}
      header={
        <View style={styles.head}>
          <Image source={icon} alt="" style={styles.icon} />
          <GameTitle game={id} after=" Archive" style={[TextStyles.h2, TextStyles.weightBold, TextStyles.center]} />
          <Text style={[TextStyles.h5, TextStyles.center, { color: Colors.BLACK_70 }]}>{description}</Text>
        </View>
      }
      footer={
        <>
          <TouchableButton style={styles.more} onPress={() => void load('more')}>
            <Text style={[TextStyles.h5, TextStyles.semiBold, styles.underlined]}>View More</Text>
          </TouchableButton>
          <Text role="heading" aria-level={2} style={[TextStyles.h3, TextStyles.semiBold, styles.others]}>
            Want More?
          </Text>
          <ArcadeHome isEmbeddedFor={id} navigation={navigation} route={route} />
        </>
      }
    />
  );
});
export default Object.assign(ArcadeArchive, { navigationOptions: NavigationHeaders.defaultHeader() });

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingHorizontal: 16 },
  head: { alignItems: 'center', gap: 8, paddingBottom: 24 },
  icon: { width: 48, height: 48 },
  more: { minHeight: 44, marginVertical: 12, alignSelf: 'center', paddingHorizontal: 16, justifyContent: 'center' },
  underlined: { textDecorationLine: 'underline' },
  others: { marginBottom: 4 },
});

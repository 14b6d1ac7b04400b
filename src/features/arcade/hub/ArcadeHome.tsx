import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { sessionEvents } from '@/analytics/events/sessions';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { useRetryOnReturn } from '@/nav/useReturn';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { Games, type GameId } from '../Games';
import { useToday } from '../useToday';
import { GameCard } from './GameCard';

interface Props extends Partial<ScreenProps<'ArcadeHome' | 'ArcadeArchive'>> {
  /** Set when a game's page embeds this component, to show only the other games. */
  isEmbeddedFor?: GameId;
}

export const ArcadeHome = observer(function ArcadeHome({ route, isEmbeddedFor }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const { arcadeStore } = useStores();
  const today = useToday();
  const from = route?.params?.origin?.split('|')[0]?.trim();
  const origin = `Arcade | ${from || 'Arcade'}`;

  useEffect(() => {
    EventEmitterManager.emit(null, 'arcade.acted', true);
    sessionEvents.initiatedSession({ sessionName: 'Arcade', origin });
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the page opens
  }, []);

  // Reloads the games that the user hasn't finished today. The history loaded at the start may not include today, and
  // the user may have played on another device since.
  const load = useStable(() => {
    const isOver = (status = 'DID_NOT_PLAY') => !['DID_NOT_PLAY', 'IN_PROGRESS'].includes(status);
    for (const { id } of Games) if (!isOver(arcadeStore.getGameStatusForToday(id))) void arcadeStore.loadGame(id);
  });
  useEffect(load, [load, today]);
  const isIncomplete = Games.some(({ id }) => !arcadeStore.getGameStatusForToday(id));
  useRetryOnReturn(isIncomplete ? load : undefined);

  const cards = Games.filter(({ id }) => id !== isEmbeddedFor).map((game) => (
    <GameCard key={game.id} game={game} status={arcadeStore.getGameStatusForToday(game.id)} origin={origin} />
  ));
  if (isEmbeddedFor) {
    return (
      <View style={styles.games}>
        <Text style={[TextStyles.h5, { color: Colors.TEXT_GRAY_SOFT }]}>Try a different game</Text>
        {cards}
      </View>
    );
  }
  return (
    <ScrollView
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}
    >
      <View style={styles.head}>
        <Image source={ZephrinImages.ArcadeColorIcon} alt="" style={styles.picture} />
        <Text role="heading" style={[TextStyles.h2, TextStyles.weightBold]}>
          Arcade
        </Text>
        <Text style={[TextStyles.h5, TextStyles.center, { color: Colors.BLACK_70 }]}>
          {'How entertainment wise are you?\nPlay our daily games to find out'}
        </Text>
      </View>
      <View style={styles.games}>{cards}</View>
    </ScrollView>
  );
});
export default Object.assign(ArcadeHome, { navigationOptions: NavigationHeaders.defaultHeader() });

const styles = StyleSheet.create({
  page: { ...Columns.form, paddingHorizontal: 16 },
  head: { alignItems: 'center', gap: 8, paddingBottom: 24 },
  picture: { width: 88, height: 88 },
  games: { gap: 16 },
});

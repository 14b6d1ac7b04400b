import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ArcadeService } from '@/api/ArcadeService';
import type { GameDay, GameHistory } from '@/api/routes/misc';
import { today } from '@/core/days';
import { usePressGuard } from '@/core/pressGuard';
import type { ScreenProps } from '@/nav/params';
import { useLoadOnce } from '@/nav/useLoadOnce';
import { Confetti } from '@/platform/Confetti';
import { ZephrinButton } from '@/ui/kit/Button';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { gameOf, type GameId } from '../Games';
import { ArcadeHome } from '../hub/ArcadeHome';
import { ResultCard } from './ResultCard';
import { Stats } from './Stats';
import { StreakHolders } from './StreakHolders';
import { StreakPanel } from './StreakPanel';

interface Props {
  game: GameId;
  gameData?: GameDay | null;
  origin?: string;
  navigation: ScreenProps['navigation'];
  route?: ScreenProps<'ArcadeHome'>['route'];
  /** False if the user finished the game before opening this screen. */
  gameJustEnded?: boolean;
}

export function ArcadeResultsScreen({ game, gameData, origin, navigation, route }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const day = gameData ?? {};
  // Stays the same if midnight passes while the result is open.
  const [isToday] = useState(!day.gameDate || day.gameDate === today());
  const history = useLoadOnce<GameHistory>((done) =>
    ArcadeService.getGameHistory(game).then(({ userGameHistory }) => done(null, userGameHistory), done),
  );
  const openArchive = usePressGuard(() => {
    const isFromArchive = navigation.getState()?.routes.at(-2)?.name === 'ArcadeArchive';
    // The user may not have come from the archive, for example if they opened the game from a link.
    if (isFromArchive) navigation.goBack();
    else navigation.dispatch(StackActions.replace('ArcadeArchive', { game: gameOf(game) }));
  });

  return (
    <View style={styles.screen}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={{ backgroundColor: Colors.MYFEED_BACKGROUND }}
        contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}
      >
        <ResultCard game={game} day={day} origin={origin} />
        <View style={styles.parts}>
          {isToday ? <StreakPanel game={game} gameName={day.gameName} streak={history?.currentStreakDays} /> : null}
          {history?.totalGames ? (
            <>
              <Stats game={game} history={history} />
              {isToday ? (
                <>
                  <StreakHolders game={game} />
                  <Text role="heading" aria-level={2} style={[TextStyles.h3, TextStyles.semiBold]}>
                    Want more?
                  </Text>
                  <ArcadeHome isEmbeddedFor={game} navigation={navigation} route={route} />
                </>
              ) : null}
            </>
          ) : null}
          {isToday ? null : (
            <ZephrinButton
              text="Back to Archive"
              backgroundStyle={[styles.back, { backgroundColor: Colors.BLACK }]}
              textStyle={[TextStyles.semiBold, { color: Colors.WHITE }]}
              onPress={openArchive}
            />
          )}
        </View>
      </ScrollView>
      {day.gameResult === 'VICTORY' ? (
        <Confetti colors={Colors.CONFETTI_COLORS} origin={{ x: width / 2, y: -15 }} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flexGrow: 1 },
  back: { height: 48, borderRadius: 24 },
  parts: { ...Columns.form, padding: 16, gap: 20 },
});

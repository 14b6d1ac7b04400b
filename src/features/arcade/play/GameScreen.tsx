import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { arcadeEvents } from '@/analytics/events/arcade';
import { setPageOrigin } from '@/analytics/groups/originProps';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { gameOf, type GameId } from '@/features/arcade/Games';
import { gameSharing } from '@/features/sharing/gameSharing';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { Gradient } from '@/platform/Gradient';
import { WebPage } from '@/platform/WebPage';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { Notice } from '@/ui/kit/Notice';
import { buildTheme } from '@/ui/theme/buildTheme';
import { DefaultColors } from '@/ui/theme/palettes';
import { ThemeContext } from '@/ui/theme/useTheme';
import { ArcadeNavigationHeader } from './ArcadeNavigationHeader';
import { GameEnd } from './GameEnd';
import { GameIntro } from './GameIntro';
import { HowToPlayModal } from './HowToPlayModal';
import { looks } from './looks';
import { useGame } from './useGame';

type Props = ScreenProps<'Cinequip' | 'Framequip' | 'Streamquip' | 'Pagequip'> & { game: GameId };

/** The games look the same by day and by night. */
const light = { Theme: buildTheme('light') };

/** One day of a game, from its rules to its end. */
function GameScreen({ game, navigation, route }: Props) {
  const { date, origin: from = 'Unknown' } = route.params ?? {};
  const origin = setPageOrigin(from, game);
  const [helps, setHelps] = useState(false);
  const [isBroken, setIsBroken] = useState(false);
  const { gameState, gameData, gamePlaySource, ...actions } = useGame({ game, date });
  const { ground, backdrop } = looks[game];
  const title = gameOf(game)?.title ?? '';
  const [isPlaying, isComplete] = [gameState === 'playing', gameState === 'complete'];

  useEffect(() => {
    arcadeEvents.gamePageViewed({ game, origin });
    // However the screen is left, the list of played days hears of it.
    return () => EventEmitterManager.emit(null, EVENTS.TRIGGER_GAME_LOAD, game);
    // oxlint-disable-next-line react/exhaustive-deps -- once for each screen
  }, []);

  const share = () => gameSharing.showGameShareTray({ game, gameData, origin });
  const goBack = () => {
    if (!isPlaying) return closeSelf({ navigation, route });
    EventEmitterManager.emit(null, EVENTS.TRIGGER_GAME_LOAD, game);
    actions.setIsIntro();
  };
  const play = () => {
    setIsBroken(false);
    actions.setIsPlaying();
  };

  const plain = isComplete ? DefaultColors.ARCADE.RESULT_GRADIENT[game][0] : ground;
  return (
    <View style={styles.screen}>
      <ThemeContext value={light}>
        <Gradient
          colors={isPlaying || isComplete ? [plain, plain] : backdrop}
          style={[styles.content, { paddingTop: Constants.STATUS_BAR_HEIGHT + 2 }]}
        >
          <ArcadeNavigationHeader
            isPlaying={isPlaying}
            isComplete={isComplete}
            title={title}
            handleBack={goBack}
            handleShare={share}
            handleHelp={() => setHelps(true)}
          />
          {gameState === 'loading' && (
            <View role="status" aria-label="Loading" style={styles.loading}>
              <ZephrinLottieView
                autoPlay
                loop
                source={ZephrinLottieConfig.OnboardingLoader}
                imageAssetsFolder={ZephrinLottieConfig.OnboardingLoaderAssets}
                style={styles.loader}
              />
            </View>
          )}
          {gameState === 'failed' && (
            <Notice text="This game could not be loaded." action="Try again" onPress={actions.retry} />
          )}
          {gameState === 'intro' && (
            <GameIntro game={game} gameData={gameData} playGame={play} showHowToPlay={() => setHelps(true)} />
          )}
          {isPlaying && !isBroken && (
            <WebPage
              {...gamePlaySource}
              title={title}
              style={styles.page}
              onMessage={actions.handleMessage}
              onError={() => setIsBroken(true)}
            />
          )}
          {isPlaying && isBroken && (
            <Notice text="This game could not be opened." action="Try again" onPress={() => setIsBroken(false)} />
          )}
          {isComplete && gameData && <GameEnd gameData={gameData} onShare={share} />}
        </Gradient>
      </ThemeContext>
      {helps && <HowToPlayModal game={game} hideModal={() => setHelps(false)} />}
    </View>
  );
}

const screenOf = (game: GameId) =>
  Object.assign((props: Omit<Props, 'game'>) => <GameScreen {...props} game={game} />, {
    navigationOptions: { headerShown: false },
  });

export const Cinequip = screenOf('cinequip');
export const Framequip = screenOf('framequip');
export const Streamquip = screenOf('streamquip');
export const Pagequip = screenOf('pagequip');

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: DefaultColors.WHITE },
  content: { flex: 1 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  loader: { width: Constants.LOADER_SIDE, height: Constants.LOADER_SIDE },
  page: { flex: 1, backgroundColor: 'transparent' },
});

import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { arcadeEvents } from '@/analytics/events/arcade';
import { setPageOrigin } from '@/analytics/groups/originProps';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { gameOf, type GameId } from '@/features/arcade/Games';
import { gameSharing } from '@/features/arcade/gameSharing';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { useResume } from '@/nav/useReturn';
import { ignoreSecondTap, startGrace } from '@/platform/doubleTaps';
import { Gradient } from '@/platform/Gradient';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { Notice } from '@/ui/kit/Notice';
import { useTopGround } from '@/ui/theme/barStyle';
import { buildTheme } from '@/ui/theme/buildTheme';
import { DefaultColors } from '@/ui/theme/palettes';
import { ThemeContext, useTheme } from '@/ui/theme/useTheme';
import { ArcadeResultsScreen } from '../results/ArcadeResultsScreen';
import { ArcadeAdView, prepareArcadeAd } from './ArcadeAdView';
import { ArcadeNavigationHeader } from './ArcadeNavigationHeader';
import { GameIntro } from './GameIntro';
import { GamePage } from './GamePage';
import { HowToPlayModal } from './HowToPlayModal';
import { looks } from './looks';
import { useGame } from './useGame';

type Props = ScreenProps<'Cinequip' | 'Framequip' | 'Streamquip' | 'Pagequip'> & { game: GameId };

/** Games always use the light theme. Their results follow the app's theme. */
const light = { Theme: buildTheme('light') };

function GameScreen({ game, navigation, route }: Props) {
  const { date, origin: from = 'Unknown' } = route.params ?? {};
  const origin = setPageOrigin(from, game);
  const themed = useTheme();
  useTopGround('light');
  const [helps, setHelps] = useState(false);
  const { isPlaying, isComplete, isAd, gameData, gamePlaySource, ...state } = useGame({ game, date });
  useResume(navigation, state.renew);
  const { ground, backdrop, adCategory } = looks[game];
  const title = gameOf(game)?.title ?? '';

  // Whether `goBack` has already made the store reload the game. If not, the screen does so when it unmounts.
  const isTold = useRef(false);
  const tellStore = () => EventEmitterManager.emit(null, EVENTS.TRIGGER_GAME_LOAD, game);
  useEffect(() => {
    arcadeEvents.gamePageViewed({ game, origin });
    prepareArcadeAd(adCategory);
    return () => void (isTold.current || tellStore());
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the screen opens
  }, []);

  const goBack = () => {
    tellStore();
    if (isPlaying) {
      ignoreSecondTap();
      return state.setIsIntro();
    }
    isTold.current = true;
    closeSelf({ navigation, route });
  };
  useBack(goBack, isPlaying);

  const end = (data: string) => {
    startGrace(); // time may run out while a finger is on its way to "Guess", where the results have other buttons
    state.handleMessage({ nativeEvent: { data } });
  };

  const plain = isComplete ? DefaultColors.ARCADE.RESULT_GRADIENT[game][0] : ground;
  return (
    <View style={styles.screen}>
      <ThemeContext value={light}>
        <Gradient
          colors={isPlaying || isComplete ? [plain, plain] : backdrop}
          style={[styles.content, { paddingTop: Constants.STATUS_BAR_HEIGHT }]}
        >
          <ArcadeNavigationHeader
            isPlaying={isPlaying}
            isAd={isAd}
            isComplete={isComplete}
            title={title}
            handleBack={goBack}
            handleShare={() => gameSharing.showGameShareTray({ game, gameData, origin: game })}
            handleHelp={() => setHelps(true)}
          />
          {state.isLoading && (
            <View role="status" aria-label="Loading" style={styles.loading}>
              <LoaderAnimation />
            </View>
          )}
          {state.gameState === 'failed' && <Notice text="This game could not be loaded." onRetry={state.retry} />}
          {state.isIntro && (
            <GameIntro game={game} gameData={gameData} playGame={state.setIsAd} showHowToPlay={() => setHelps(true)} />
          )}
          {isAd && <ArcadeAdView onContinue={state.setIsPlaying} category={adCategory} game={game} origin={origin} />}
          {isPlaying && (
            <GamePage
              source={gamePlaySource}
              title={title}
              isPaused={helps}
              onMessage={end}
              onRetry={state.setIsPlaying}
            />
          )}
          {isComplete && (
            <ThemeContext value={themed}>
              <ArcadeResultsScreen
                game={game}
                gameData={gameData}
                navigation={navigation}
                origin={origin}
                gameJustEnded={state.gameJustEnded}
              />
            </ThemeContext>
          )}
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
});

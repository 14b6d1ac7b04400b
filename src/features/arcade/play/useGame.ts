import { useEffect, useMemo, useState } from 'react';
import { ArcadeService } from '@/api/ArcadeService';
import { Config } from '@/api/Config';
import type { GameDay } from '@/api/routes/misc';
import { EVENTS } from '@/core/constants/appEvents';
import { isDay, today as dayNow } from '@/core/days';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { GameId } from '@/features/arcade/Games';
import { useToday } from '@/features/arcade/useToday';
import { session } from '@/session/session';

type GameState = 'loading' | 'failed' | 'intro' | 'ad' | 'playing' | 'complete';

const isUnderWay = (state: GameState) => state === 'ad' || state === 'playing';

interface PageMessage {
  nativeEvent: { data: string };
}

/** Parses the result that the page posts when the game ends. Returns null for anything but an object. */
function resultIn(text: string): GameDay | null {
  try {
    const result: unknown = JSON.parse(text);
    return result && typeof result === 'object' && !Array.isArray(result) ? result : null;
  } catch {
    return null;
  }
}

/**
 * Returns the web view's source, and a function that updates the token in it. Call that function only when a game
 * starts, because a new source reloads the page.
 */
function usePlaySource(game: GameId, day?: string) {
  const path = day ? `${game}/${day}` : game;
  const uri = `${Config.webHost}/games/${path}/play?webview=1&userId=${session.userId}`;
  const [token, setToken] = useState(session.token);
  const source = useMemo(() => ({ uri, headers: { extPrAC: token ?? '' } }), [uri, token]);
  return [source, () => setToken(session.token)] as const;
}

/** Loads and controls the game for a given day, by default today's. */
export function useGame({ game, date }: { game: GameId; date?: string }) {
  const day = isDay(date) ? date : undefined; // links may contain any text
  const [gameState, setGameState] = useState<GameState>('loading');
  const [gameData, setGameData] = useState<GameDay | null>(null);
  const [gameJustEnded, setGameJustEnded] = useState(false);
  const [tries, setTries] = useState(0);
  const [gamePlaySource, begin] = usePlaySource(game, day);
  // At midnight the start page changes to the new day's game. A running game continues.
  const today = useToday();
  const [shownDay, setShownDay] = useState(today);
  if (!day && gameState === 'intro' && shownDay !== today) setShownDay(today);

  useEffect(() => {
    let isWanted = true;
    const take = (reply: { gameData?: GameDay; gameState?: GameDay } | null) => {
      if (!isWanted) return;
      const isOver = !!reply?.gameState?.gameOver;
      const isThere = isOver || !!reply?.gameData;
      if (isThere) setGameData({ ...reply?.gameData, ...reply?.gameState });
      if (isOver) return setGameState('complete');
      // Don't interrupt a game that the user started while the new day was loading.
      setGameState((now) => (isUnderWay(now) ? now : isThere ? 'intro' : 'failed'));
    };
    ArcadeService.getGameForDate(game, day).then(take, () => take(null));
    return () => void (isWanted = false);
  }, [game, day, shownDay, tries]);

  const reload = (state: GameState) => {
    setGameState(state);
    setTries(tries + 1);
  };

  return {
    isLoading: gameState === 'loading',
    isIntro: gameState === 'intro',
    isAd: gameState === 'ad',
    isPlaying: gameState === 'playing',
    isComplete: gameState === 'complete',
    gameState,
    gameData,
    /** False if the user finished the game before opening this screen. */
    gameJustEnded,
    gamePlaySource,
    /**
     * Returns to the start page. Reloads the game to get the guesses made so far, because the game's page reports them
     * only when the game ends.
     */
    setIsIntro: () => reload('intro'),
    setIsAd: () => setGameState('ad'),
    setIsPlaying() {
      begin();
      setGameState('playing');
    },
    setIsComplete: () => setGameState('complete'),
    retry: () => reload('loading'),
    /** Call when the user returns to the app. Replaces the result of an earlier day with today's game. */
    renew() {
      if (day || gameState !== 'complete' || shownDay === dayNow()) return;
      setShownDay(dayNow());
      setGameState('loading');
    },
    /** Handles the result that the game's page posts when the game ends. */
    handleMessage({ nativeEvent }: PageMessage) {
      const result = resultIn(nativeEvent.data);
      if (!result) return;
      setGameState('complete');
      setGameJustEnded(true);
      setGameData({ ...gameData, ...result });
      EventEmitterManager.emit(null, EVENTS.GAME_PLAYED, { ...result, gameName: game });
    },
  };
}

import { useEffect, useMemo, useState } from 'react';
import { ArcadeService, type GameDay } from '@/api/ArcadeService';
import { Config } from '@/api/Config';
import { EVENTS } from '@/core/constants/appEvents';
import { isDay } from '@/core/days';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { GameId } from '@/features/arcade/Games';
import { session } from '@/session/session';

type GameState = 'loading' | 'failed' | 'intro' | 'playing' | 'complete';

/** What a game's page tells at its end. Anything but a record is not from the game. */
function resultIn(text: string): GameDay | null {
  try {
    const result: unknown = JSON.parse(text);
    return result && typeof result === 'object' && !Array.isArray(result) ? result : null;
  } catch {
    return null;
  }
}

/** The page that runs the game. Its record stays the same, also with a new token: another one would start it again. */
function usePlaySource(game: GameId, day?: string) {
  const path = day ? `${game}/${day}` : game;
  const uri = `${Config.webHost}/games/${path}/play?webview=1&userId=${session.userId}`;
  return useMemo(() => ({ uri, headers: { extPrAC: session.token ?? '' } }), [uri]);
}

/** Leads through one day of a game, today's unless a date is given. */
export function useGame({ game, date }: { game: GameId; date?: string }) {
  const day = isDay(date) ? date : undefined; // links may bring any text
  const [gameState, setGameState] = useState<GameState>('loading');
  const [gameData, setGameData] = useState<GameDay | null>(null);
  const [gameJustEnded, setGameJustEnded] = useState(false);
  const [tries, setTries] = useState(0);

  useEffect(() => {
    let isWanted = true;
    const take = (reply: { gameData?: GameDay; gameState?: GameDay } | null) => {
      if (!isWanted) return;
      const isOver = !!reply?.gameState?.gameOver;
      if (!isOver && !reply?.gameData) return setGameState('failed');
      setGameData({ ...reply?.gameData, ...reply?.gameState });
      setGameState(isOver ? 'complete' : 'intro');
    };
    ArcadeService.getGameForDate(game, day).then(take, () => take(null));
    return () => void (isWanted = false);
  }, [game, day, tries]);

  return {
    gameState,
    gameData,
    /** It ended on this screen, not before. */
    gameJustEnded,
    gamePlaySource: usePlaySource(game, day),
    setIsIntro: () => setGameState('intro'),
    setIsPlaying: () => setGameState('playing'),
    retry() {
      setGameState('loading');
      setTries(tries + 1);
    },
    /** Takes the text that the game's page has posted. */
    handleMessage(text: string) {
      const result = resultIn(text);
      if (!result) return;
      setGameState('complete');
      setGameJustEnded(true);
      setGameData({ ...gameData, ...result });
      EventEmitterManager.emit(null, EVENTS.GAME_PLAYED, { ...result, gameName: game });
    },
  };
}

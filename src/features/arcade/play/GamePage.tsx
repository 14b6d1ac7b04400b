import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStable } from '@/core/useStable';
import { WebPage } from '@/platform/WebPage';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { Loader } from '@/ui/kit/Loader';
import { Notice } from '@/ui/kit/Notice';

interface Props {
  source: { uri: string; headers: Record<string, string> };
  title: string;
  /** Stops the game's clock, for example while something covers the game. */
  isPaused: boolean;
  onMessage(data: string): void;
  onRetry(): void;
}

const LOAD_TIMEOUT_MS = 15_000;

export function GamePage({ source, title, isPaused, onMessage, onRetry }: Props) {
  const [state, setState] = useState<'loading' | 'there' | 'broken'>('loading');
  const giveUp = useStable(() => setState('broken'));
  useEffect(() => {
    if (state !== 'loading') return undefined;
    const timer = setTimeout(giveUp, LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [state, giveUp]);

  if (state === 'broken') {
    const retry = () => {
      setState('loading');
      onRetry();
    };
    return <Notice text="This game could not be opened." onRetry={retry} />;
  }
  return (
    <AboveKeyboard isWebPage style={styles.page}>
      <WebPage
        {...source}
        title={title}
        isPaused={state === 'there' ? isPaused : undefined}
        style={styles.page}
        onMessage={onMessage}
        onLoad={() => setState('there')}
        onError={giveUp}
      />
      {state === 'loading' ? (
        <View style={styles.loading}>
          <Loader />
        </View>
      ) : null}
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'transparent' },
  loading: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});

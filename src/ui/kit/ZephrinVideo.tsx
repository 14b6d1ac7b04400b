import { NavigationContext } from '@react-navigation/native';
import { memo, useContext, useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { track } from '@/core/analytics';
import { WebPage } from '@/platform/WebPage';
import { useTheme } from '@/ui/theme/useTheme';
import { Loader } from './Loader';
import { Notice } from './Notice';
import { embedAddress, isPlayer } from './web/embedAddress';

interface Props {
  /** URL of the video's page or of its embedded player. */
  uri: string;
  /** As wide as the window by default. */
  width?: number;
  /**
   * Displayed if the video can't be embedded or loaded. By default, a video that fails to load is replaced with a
   * message and a "Try again" button.
   */
  renderFallbackImage?: () => ReactNode;
}

type State = 'loading' | 'ready' | 'failed';

export const ZephrinVideo = memo(function ZephrinVideo({ uri, width, renderFallbackImage }: Props) {
  const window = useWindowDimensions();
  const { Theme } = useTheme();
  const url = embedAddress(uri);
  const playable = isPlayer(url);
  const [state, setState] = useState<State>('loading');
  const played = useRef(false);
  /** How often the video was stopped, used as the page's `key`. */
  const [stops, setStops] = useState(0);

  // Stop the sound when the user opens another screen. Reload the page, because each player has its own commands.
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const stop = () => {
      if (played.current) setStops((count) => count + 1);
      played.current = false;
    };
    return navigation?.addListener('blur', stop);
  }, [navigation]);

  useEffect(() => track('Video Loaded', { url }), [url, width, renderFallbackImage, Theme]);

  if (state === 'failed' && !renderFallbackImage) {
    return <Notice text="This video could not be loaded." onRetry={() => setState('loading')} />;
  }
  const across = width ?? window.width;
  return (
    <View style={[styles.frame, { width: across, height: (across * 9) / 16 }]}>
      {state === 'failed' || !playable ? (
        renderFallbackImage?.()
      ) : (
        <WebPage
          key={stops}
          uri={url}
          title="Video"
          style={StyleSheet.absoluteFill}
          allow={isPlayer}
          onLoad={() => {
            played.current = false;
            setState('ready');
          }}
          onError={() => setState('failed')}
          onTouch={() => {
            if (!played.current) track('Video Played', { url });
            played.current = true;
          }}
        />
      )}
      {state === 'loading' && playable ? <Loader color="white" wrapperStyle={styles.loader} /> : null}
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', backgroundColor: 'black' },
  loader: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});

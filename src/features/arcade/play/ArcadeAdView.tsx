import { useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { arcadeEvents } from '@/analytics/events/arcade';
import { usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { AuthManager } from '@/features/account/AuthManager';
import type { GameId } from '@/features/arcade/Games';
import { AdvertisementManager } from '@/ui/adverts/AdvertisementManager';
import { AdViews } from '@/ui/adverts/AdViews';
import { prepareAdvert } from '@/ui/adverts/useAdvert';
import { ZephrinButton } from '@/ui/kit/Button';
import { useGrace } from '@/ui/kit/useGrace';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  onContinue(): void;
  category?: string;
  game: GameId;
  origin?: string;
}

const unitFor = (category?: string) => AdvertisementManager.getPixelAdIdFor('GAMES', category || 'Screenplay');

export function prepareArcadeAd(category: string) {
  if (AuthManager.pixelAdsOn) prepareAdvert(unitFor(category)).catch(() => {});
}

/** The ad before a game. The user can skip it. If ads are off, calls `onContinue` immediately. */
export function ArcadeAdView({ onContinue, category = 'Screenplay', game, origin = 'Arcade Ad' }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [unit] = useState(() => (AuthManager.pixelAdsOn ? unitFor(category) : ''));
  const [state, setState] = useState<'waiting' | 'there' | 'none'>('waiting');
  const skip = useStable(onContinue);
  // The ad appears where "Play" was, and when it loads late, where "Continue" was.
  const isReady = useGrace(state);

  useEffect(() => {
    if (!unit) return skip();
    let isOpen = true;
    const say = (found: typeof state) => isOpen && setState(found);
    prepareAdvert(unit).then(
      () => say('there'),
      () => say('none'),
    );
    return () => void (isOpen = false);
  }, [unit, skip]);

  const goOn = usePressGuard(() => {
    onContinue();
    arcadeEvents.gameState({ game, step: 'Clicked Past Ad', origin });
  });

  if (!unit) return null;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {state === 'none' ? null : (
        <View key={`view_${category}_${unit}`} style={[styles.box, !isReady && styles.untouchable]}>
          <Text style={[TextStyles.small, styles.caption]}>ADVERTISEMENT</Text>
          {state === 'there' ? <AdViews.PixelAdView adUnitID={unit} /> : <ActivityIndicator style={styles.waiting} />}
        </View>
      )}
      <ZephrinButton
        text="Continue to game >"
        backgroundStyle={styles.button}
        textStyle={{ color: DefaultColors.BLACK }}
        onPress={goOn}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {
    ...Columns.form,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    padding: 16,
  },
  // The box needs a width, because the ad is as wide as its parent.
  box: { width: '100%', paddingTop: 12, backgroundColor: DefaultColors.WHITE, borderRadius: 8, overflow: 'hidden' },
  untouchable: { pointerEvents: 'none' },
  caption: { textAlign: 'center', color: DefaultColors.BLACK_70 },
  waiting: { height: 282 },
  button: {
    width: 240,
    height: 48,
    borderWidth: 1,
    borderRadius: 24,
    borderColor: DefaultColors.BLACK,
    backgroundColor: 'transparent',
  },
});

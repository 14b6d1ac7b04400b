/*
 * Shows ad views for several placements, including ones expected to stay empty or fail. `Prepared`
 * asks for the ad of a unit first and holds the view back until that request settles, and `pixel`
 * wraps this for the pixel ads.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { Text } from 'react-native';
import { AdvertisementManager } from '@/ui/adverts/AdvertisementManager';
import { AdViews } from '@/ui/adverts/AdViews';
import { prepareAdvert } from '@/ui/adverts/useAdvert';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

/**
 * Taken off the manager as bare functions, so they must work without `this`.
 */
const { getAdIdFor, getPixelAdIdFor } = AdvertisementManager;

/** Renders `children` once the ad has loaded or failed to load. */
function Prepared({ unit, children }: { unit: string; children: ReactNode }) {
  const { TextStyles } = useTheme().Theme;
  const [state, setState] = useState('Loading …');
  // Success clears the text and failure replaces it. Both differ from `Loading …`, which the
  // render below compares literally, so the children appear in either case.
  useEffect(() => {
    prepareAdvert(unit).then(
      () => setState(''),
      () => setState('Nothing to show, and no room taken'),
    );
  }, [unit]);
  return (
    <>
      {state ? <Text style={TextStyles.regular}>{state}</Text> : null}
      {state === 'Loading …' ? null : children}
    </>
  );
}

const pixel = (unit: string) => () => (
  <Prepared unit={unit}>
    <AdViews.PixelAdView adUnitID={unit} />
  </Prepared>
);

export const adverts: Samples = {
  PixelAdView: pixel(getPixelAdIdFor('LIST_DETAIL', 'Books')),
  'PixelAdView that nobody has booked': pixel(getPixelAdIdFor('SAVES_FEED')),
  'PixelAdView with a broken picture': pixel(getPixelAdIdFor('PROFILE_FEED')),
  SimpleAdView: () => (
    <Prepared unit={getAdIdFor('MY_FEED')}>
      <AdViews.SimpleAdView adUnitID={getAdIdFor('MY_FEED')} />
    </Prepared>
  ),
};

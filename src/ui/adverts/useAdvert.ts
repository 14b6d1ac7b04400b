import { useEffect, useRef, useState } from 'react';
import { Dimensions, type View } from 'react-native';
import { AdvertService } from '@/api/AdvertService';
import type { Advert } from '@/api/routes/misc';
import { NAV } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { pictures } from '@/platform/pictures';
import { session } from '@/session/session';

interface ReadyAdvert extends Advert {
  picture: string;
  size: { width: number; height: number };
}

const ready = new Map<string, ReadyAdvert>();
/** Requests in progress. The keys include the session, because requests that a previous user made never call back. */
const loading = new Map<string, Promise<ReadyAdvert>>();

async function load(unit: string) {
  const advert = await new Promise<Advert | null>((resolve, reject) => {
    AdvertService.getAdvert(unit, (error, found) => (error ? reject(error) : resolve(found ?? null)));
  });
  if (!advert?.picture) throw new Error('Nobody has booked this place.');
  const found = { ...advert, picture: advert.picture, size: await pictures.size(advert.picture) };
  ready.set(unit, found);
  return found;
}

/**
 * Loads the ad for an ad unit, including its picture. Rejects if the unit has no ad. Call this early for an ad at the
 * top of a page, because an ad that loads late appears only while its place is out of view.
 */
export function prepareAdvert(unit: string): Promise<ReadyAdvert> {
  const found = ready.get(unit);
  if (found) return Promise.resolve(found);
  const key = `${session.epoch} ${unit}`;
  const running = loading.get(key) ?? load(unit).finally(() => loading.delete(key));
  loading.set(key, running);
  return running;
}

/**
 * How long the previous page stays visible after a screen change. Once it is hidden, an ad can appear on it without
 * moving anything that the user sees.
 */
const HIDDEN_MS = 500;

/**
 * Returns a unit's ad once its picture has loaded. An ad that wasn't ready on the first render appears only while its
 * place is below the viewport or hidden, so that it doesn't move what the user is reading. Attach `box` to the
 * placeholder.
 */
export function useAdvert(unit: string, onFail?: (error: Failure) => void) {
  const box = useRef<View>(null);
  const [advert, setAdvert] = useState(() => ready.get(unit));
  const fail = useStable((error: Failure) => onFail?.(error));
  useEffect(() => {
    if (ready.has(unit)) return undefined;
    let isThere = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const show = () =>
      box.current?.measureInWindow((_x, y, width) => {
        if (isThere && (!width || y >= Dimensions.get('window').height)) setAdvert(ready.get(unit));
      });
    const subscription = EventEmitterManager.addListener(null, NAV.GLOBAL_NAV_CHANGE, () => {
      if (ready.has(unit)) timer = setTimeout(show, HIDDEN_MS);
    });
    prepareAdvert(unit).then(show, (error: Failure) => isThere && fail(error));
    return () => {
      isThere = false;
      clearTimeout(timer);
      subscription.remove();
    };
  }, [unit, fail]);
  return { box, advert };
}

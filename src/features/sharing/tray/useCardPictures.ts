import { useEffect, useRef, useState } from 'react';
import { pictures } from '@/platform/pictures';
import { settle } from '@/platform/settle';

const LOAD_TIMEOUT_MS = 3000;

/**
 * Checks which pictures load in time, so that the shared card has no empty frames. Pass each URL to the returned
 * `only`, which returns undefined if that picture didn't load.
 */
export function useCardPictures(addresses: (string | undefined)[]) {
  const [missing, setMissing] = useState<string[]>([]);
  const arrival = useRef<Promise<unknown>>(undefined);
  const all = addresses.filter((address) => address).join('\n');
  useEffect(() => {
    arrival.current = Promise.all(
      all.split('\n').map(async (address) => {
        const isThere = await settle(() => pictures.size(address, true).then(() => true), false, LOAD_TIMEOUT_MS);
        if (!isThere) setMissing((others) => [...others, address]);
      }),
    );
  }, [all]);
  return {
    only: (address?: string) => (address && !missing.includes(address) ? address : undefined),
    arrived: () => arrival.current,
  };
}

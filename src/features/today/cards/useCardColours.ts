import { useEffect, useState } from 'react';
import { dominantColour } from '@/core/dominantColour';
import { cardColours } from './cardColours';

type Colours = ReturnType<typeof cardColours>;

/** Returns the colors that match a card's picture. Undefined until they are known. */
export function useCardColours(picture?: string | null) {
  const [colours, setColours] = useState<Colours>();
  useEffect(() => {
    if (!picture) return;
    let isOpen = true;
    void dominantColour(picture).then((main) => isOpen && setColours(cardColours(main)));
    return () => void (isOpen = false);
  }, [picture]);
  return colours;
}

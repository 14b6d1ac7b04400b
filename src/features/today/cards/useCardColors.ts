import { useEffect, useState } from 'react';
import { dominantColor } from '@/core/dominantColor';
import { cardColors } from './cardColors';

type Colors = ReturnType<typeof cardColors>;

export function useCardColors(picture?: string | null) {
  const [colors, setColors] = useState<Colors>();
  useEffect(() => {
    if (!picture) return;
    let isOpen = true;
    void dominantColor(picture).then((main) => isOpen && setColors(cardColors(main)));
    return () => void (isOpen = false);
  }, [picture]);
  return colors;
}

import { useState } from 'react';
import { Image } from 'react-native';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { Item } from '@/core/types';
import { settings } from '@/platform/settings';

/** Titles whose advertiser counts how often the poster is seen, by the catalogue's id. */
const PROMOTED: Record<string, () => string | undefined> = {
  71146: () => settings.PROMOTED_TITLE_PIXEL,
};

/** Tells an advertiser that a poster was shown. There is nothing to see. */
export function ImpressionPixel({ item: { categories, thirdPartyId } }: { item: Item }) {
  const [number] = useState(() => 1 + Math.floor(Math.random() * 999_999_999));
  const address = Array.isArray(categories) && isScreenplayCategory(categories) && PROMOTED[String(thirdPartyId)]?.();
  if (!address) return null;
  return (
    <Image source={{ uri: address.replace('[timestamp]', String(number)) }} alt="" style={{ position: 'absolute' }} />
  );
}

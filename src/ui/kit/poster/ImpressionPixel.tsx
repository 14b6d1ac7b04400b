import { useState } from 'react';
import { Image } from 'react-native';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { Item } from '@/core/types';
import { settings } from '@/platform/settings';

/** Tracking pixels by catalog id, for titles whose advertiser counts impressions. */
const PROMOTED: Record<string, () => string | undefined> = {
  71146: () => settings.PROMOTED_TITLE_PIXEL,
};

/** An invisible picture. Loading it tells the title's advertiser that the poster was displayed. */
export function ImpressionPixel({ item: { categories, thirdPartyId } }: { item: Item }) {
  const [number] = useState(() => 1 + Math.floor(Math.random() * 999_999_999));
  const address = Array.isArray(categories) && isScreenplayCategory(categories) && PROMOTED[String(thirdPartyId)]?.();
  if (!address) return null;
  return (
    <Image source={{ uri: address.replace('[timestamp]', String(number)) }} alt="" style={{ position: 'absolute' }} />
  );
}

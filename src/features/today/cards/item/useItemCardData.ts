import { useEffect, useState } from 'react';
import { ItemService } from '@/api/ItemService';
import type { ItemCard } from '@/core/cardTypes';
import { rgba } from '@/core/colours';
import { dominantColour } from '@/core/dominantColour';
import type { NetworkRatings } from '@/features/items/components/ratings/NetworkRatedDisplay';

const NO_RATINGS: NetworkRatings = { featuredRatings: [] };

/** What a card asks for when it is made: who of the user's people has rated the item, and the colour of its cover. */
export function useItemCardData({ thirdPartyId, categories, kvTrailerUrl, image, imageBackdrop }: ItemCard) {
  const [networkItemRatings, setRatings] = useState<NetworkRatings>();
  const [dominantColor, setColor] = useState<string>();
  const category = categories?.[0] ?? '';
  const picture = kvTrailerUrl ? undefined : image || imageBackdrop;

  useEffect(() => {
    if (thirdPartyId === undefined) return;
    let open = true;
    ItemService.getItemNetworkRatings(thirdPartyId, category, (_error, ratings) => {
      if (open) setRatings(ratings ?? NO_RATINGS);
    });
    return () => void (open = false);
  }, [thirdPartyId, category]);

  useEffect(() => {
    if (!picture) return;
    let open = true;
    void dominantColour(picture).then((colour) => open && setColor(rgba(colour, 0.6)));
    return () => void (open = false);
  }, [picture]);

  return { networkItemRatings, dominantColor };
}

import type { ImageSourcePropType } from 'react-native';

/** From the server a picture may come as an address. */
type Picture = ImageSourcePropType | string;

/** A streaming service. Its place in the table is its rank. */
export interface Provider {
  key?: string;
  /** The name that the catalogue writes in an item's `watchAvailability`; also what the user's choice holds. */
  watchAvailabilityKey?: string;
  title?: string;
  aliases?: string[];
  /** The small label on a poster. */
  dogear?: Picture | null;
  logo?: Picture;
  /** Only a provider with a card can be chosen as one's own. */
  card?: Picture | null;
  popular?: boolean;
  paid?: boolean;
  free?: boolean;
  backgroundColor?: string;
  tintColor?: string;
  id?: string;
  rokuName?: string;
}

export type ProviderGroup = 'popular' | 'paid' | 'free';

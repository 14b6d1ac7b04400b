import type { ImageSourcePropType } from 'react-native';

/** The server sends URLs. */
type Picture = ImageSourcePropType | string;

/** A streaming service. They are sorted by rank. */
export interface Provider {
  key?: string;
  /** Its name in an item's `watchAvailability` and in the user's `streamingServices`. */
  watchAvailabilityKey?: string;
  title?: string;
  aliases?: string[];
  /** The label on posters. */
  dogear?: Picture | null;
  logo?: Picture;
  /** Users can only select providers that have a card. */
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

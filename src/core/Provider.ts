import type { ImageSourcePropType } from 'react-native';

/** A bundled image, or a URL from the server. */
type Picture = ImageSourcePropType | string;

/** A streaming service. */
export interface Provider {
  key?: string;
  /** The service's name in an item's `watchAvailability` and in the user's `streamingServices`. */
  watchAvailabilityKey?: string;
  title?: string;
  aliases?: string[];
  /** The label in the corner of posters. */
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

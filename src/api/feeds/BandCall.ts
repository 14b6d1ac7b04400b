import type { StyleProp, ViewStyle } from 'react-native';
import type { Club, Done } from '@/core/types';
import type { ExpiryToken } from '@/session/cache/expiryTokens';
import { session } from '@/session/session';

/** A carousel as its screen describes it. All of it goes back to the screen with the data. */
export interface BandLayout {
  /** The whole address of its data; also the key under which they are kept. */
  api?: string;
  /** What it shows: "item", "list", "user" and so on. */
  type?: string;
  /** Its name. When it is said on the bus the band loads anew. */
  key?: string;
  /** Wins over the server's title. A line break parts a small title from the main one. */
  title?: string;
  /** False asks for the data every time, at once. */
  enableCache?: boolean;
  /** Until when a kept answer may be shown. */
  cacheToken?: ExpiryToken;
  /** False keeps the server's order. */
  enableShuffle?: boolean;
  useBigTitle?: boolean;
  category?: string;
  /** With it and `itemFeaturedLists`: the lists that hold this item. */
  thirdPartyId?: string | number;
  itemFeaturedLists?: boolean;
  /** With it and `privateClubActivity`: what the members of this group did. */
  club?: Club;
  privateClubActivity?: boolean;
  /** Somebody else asks for the data, and hands them out under this name. */
  subscriptionId?: string;
  subscriptionManager?: { getFetchedDataForSubscriptionId(id: string): Band | null };
  /** What it shows, when that is known already. */
  data?: object[];
  headerRowStyle?: StyleProp<ViewStyle>;
  bandContainerStyle?: StyleProp<ViewStyle>;
}

export interface Band extends BandLayout {
  title: string;
  data: object[];
}

/** A carousel that waits for its turn. */
export class BandCall {
  readonly isCurrent = session.watch();

  constructor(
    readonly bandLayout: BandLayout,
    readonly callback?: Done<Band>,
  ) {
    if (!bandLayout) throw new Error('ERROR - bandLayout is required');
  }
}

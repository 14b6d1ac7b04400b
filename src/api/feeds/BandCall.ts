import type { StyleProp, ViewStyle } from 'react-native';
import type { Club, Done } from '@/core/types';
import type { ExpiryToken } from '@/session/cache/expiryTokens';
import { session } from '@/session/session';
import type { Url } from '../endpoints';
import type { Cards } from '../routes/feed';

type BandUrl = Url<{ GET: { response: { feed?: Cards<object>; discussions?: Cards<object> } } }>;

/** The configuration of a band, a horizontal row of cards. It is returned to the screen together with the data. */
export interface BandLayout {
  /** Full URL of the data. Also the cache key. */
  api?: BandUrl;
  /** Content type, such as "item", "list" or "user". */
  type?: string;
  /** Id of the band. Emitting an event with this name reloads it. */
  key?: string;
  /** Overrides the server's title. A line break separates a small title from the main one. */
  title?: string;
  /** Set to false to request the data immediately, without reading the cache or waiting for other bands. */
  enableCache?: boolean;
  /** When the cached data expires. */
  cacheToken?: ExpiryToken;
  /** Set to false to keep the server's order. */
  enableShuffle?: boolean;
  useBigTitle?: boolean;
  category?: string;
  /** With `itemFeaturedLists`: show lists that contain this item. */
  thirdPartyId?: string | number;
  itemFeaturedLists?: boolean;
  /** With `privateClubActivity`: show the activity of this group's members. */
  club?: Club;
  privateClubActivity?: boolean;
  /** The data is fetched by `subscriptionManager` and available there under this id. */
  subscriptionId?: string;
  subscriptionManager?: { getFetchedDataForSubscriptionId(id: string): Band | null };
  /** The cards, if the screen already has them, so that the band doesn't have to request them. */
  data?: object[];
  headerRowStyle?: StyleProp<ViewStyle>;
  bandContainerStyle?: StyleProp<ViewStyle>;
}

export interface Band extends BandLayout {
  title: string;
  data: object[];
  /** Whether `data` is empty because it couldn't be loaded. */
  hasFailed?: boolean;
}

export class BandCall {
  readonly isCurrent = session.createCheck();

  constructor(
    readonly bandLayout: BandLayout,
    readonly callback?: Done<Band>,
  ) {
    if (!bandLayout) throw new Error('ERROR - bandLayout is required');
  }
}

import type { ZephrinImages } from '@/ui/art/ZephrinImages';

type Picture = keyof typeof ZephrinImages;

export interface ProviderRow {
  /** The provider's name in an item's `watchAvailability` and in the user's `streamingServices`. */
  watchAvailabilityKey: string;
  title: string;
  aliases?: string[];
  /** The small label on posters. */
  dogear?: Picture;
  logo?: Picture;
  /** The picture in `StreamingServiceSelection`, which omits providers without one. */
  card?: Picture;
  popular?: true;
  paid?: true;
  free?: true;
}

export const PROVIDERS = {
  prime: {
    watchAvailabilityKey: 'Amazon',
    title: 'Amazon Prime Video',
    dogear: 'AmazonLabel',
    logo: 'PrimeVideoOverlayLogo',
    card: 'PrimeVideoCard',
    popular: true,
  },
  apple: {
    watchAvailabilityKey: 'Apple TV',
    title: 'Apple TV',
    dogear: 'AppleTVPlusLabel',
    logo: 'AppleTVPlusOverlayLogo',
    card: 'AppleTVPlusCard',
    popular: true,
    paid: true,
  },
  'AMC+': {
    watchAvailabilityKey: 'AMC Plus',
    title: 'AMC+',
    dogear: 'AMCPlusLabel',
    card: 'AMCPlusCard',
    popular: true,
  },
  cbcgem: {
    watchAvailabilityKey: 'CBC GEM',
    title: 'CBC Gem',
    dogear: 'CBCGemLabel',
  },
  crave: {
    watchAvailabilityKey: 'Crave',
    title: 'Crave',
    dogear: 'CraveLabel',
    logo: 'CraveTVOverlayLogo',
  },
  crunchyroll: {
    watchAvailabilityKey: 'Crunchyroll',
    title: 'Crunchyroll',
    dogear: 'CrunchyrollLabel',
    card: 'CrunchyrollCard',
    popular: true,
    free: true,
  },
  discoveryplus: {
    watchAvailabilityKey: 'Discovery Plus',
    title: 'Discovery+',
    dogear: 'DiscoveryPlusLabel',
    card: 'DiscoveryPlusCard',
    popular: true,
  },
  disney: {
    watchAvailabilityKey: 'Disney+',
    title: 'Disney+',
    dogear: 'DisneyLabel',
    logo: 'DisneyPlusOverlayLogo',
    card: 'DisneyCard',
    popular: true,
  },
  epix: {
    watchAvailabilityKey: 'EPIX',
    title: 'EPIX',
    dogear: 'EpixLabel',
    card: 'EpixCard',
    popular: true,
  },
  google: {
    watchAvailabilityKey: 'GOOGLE PLAY',
    title: 'Google Play',
    dogear: 'GooglePlayLabel',
    card: 'GooglePlayCard',
    paid: true,
  },
  hayu: {
    watchAvailabilityKey: 'Hayu',
    title: 'Hayu',
    dogear: 'HayuLabel',
  },
  hbo: {
    watchAvailabilityKey: 'Max',
    title: 'Max',
    aliases: ['max'],
    dogear: 'MaxLabel',
    card: 'MaxCard',
    popular: true,
  },
  hulu: {
    watchAvailabilityKey: 'Hulu',
    title: 'Hulu',
    dogear: 'HuluLabel',
    logo: 'HuluOverlayLogo',
    card: 'HuluCard',
    popular: true,
  },
  imdb: {
    watchAvailabilityKey: 'Freevee Amazon Channel',
    title: 'Freevee',
    dogear: 'IMDbTVLabel',
    logo: 'IMDbTVOverlayLogo',
    card: 'FreeveeCard',
    popular: true,
    free: true,
  },
  itunes: {
    watchAvailabilityKey: 'iTunes',
    title: 'iTunes',
    dogear: 'AppleTVLabel',
    card: 'AppleTVCard',
    paid: true,
  },
  netflix: {
    watchAvailabilityKey: 'Netflix',
    title: 'Netflix',
    dogear: 'NetflixLabel',
    logo: 'NetflixOverlayLogo',
    card: 'NetflixCard',
    popular: true,
  },
  paramount: {
    watchAvailabilityKey: 'Paramount Plus',
    title: 'Paramount+',
    dogear: 'ParamountPlusLabel',
    card: 'ParamountPlusCard',
    popular: true,
  },
  peacock: {
    watchAvailabilityKey: 'Peacock',
    title: 'Peacock',
    aliases: ['Peacock Premium'],
    dogear: 'PeacockLabel',
    card: 'PeacockCard',
    popular: true,
    free: true,
  },
  pluto: {
    watchAvailabilityKey: 'Pluto TV',
    title: 'Pluto TV',
    dogear: 'PlutoTVLabel',
    logo: 'PlutoTVOverlayLogo',
    card: 'PlutoTVCard',
    free: true,
  },
  roku: {
    watchAvailabilityKey: 'The Roku Channel',
    title: 'The Roku Channel',
    dogear: 'RokuLabel',
    logo: 'RokuOverlayLogo',
    card: 'RokuCard',
    popular: true,
    free: true,
  },
  showtime: {
    watchAvailabilityKey: 'Showtime Anytime',
    title: 'Showtime',
    dogear: 'ShowtimeLabel',
    card: 'ShowtimeCard',
    popular: true,
  },
  sensical: {
    watchAvailabilityKey: 'Sensical',
    title: 'Sensical',
    dogear: 'SensicalLabel',
    card: 'SensicalCard',
  },
  starz: {
    watchAvailabilityKey: 'Starz Play',
    title: 'STARZ',
    aliases: ['Starz', 'Starz Roku Premium Channel', 'Starz Apple TV Channel', 'Starz Amazon Channel'],
    dogear: 'StarzLabel',
    card: 'StarzCard',
    popular: true,
  },
  tubi: {
    watchAvailabilityKey: 'Tubi',
    title: 'Tubi',
    dogear: 'TubiLabel',
    logo: 'TubiOverlayLogo',
    card: 'TubiCard',
    popular: true,
    free: true,
  },
  viki: {
    watchAvailabilityKey: 'Rakuten Viki',
    title: 'Viki',
    dogear: 'VikiLabel',
    card: 'VikiCard',
    popular: true,
  },
  youtube: {
    watchAvailabilityKey: 'YouTube',
    title: 'YouTube',
    card: 'YouTubeCard',
  },
} satisfies Record<string, ProviderRow>;

type Key = keyof typeof PROVIDERS;

/** The providers of each country, highest ranked first. */
export const PROVIDERS_BY_COUNTRY: Record<'US' | 'CA', Key[]> = {
  US: [
    'netflix',
    'starz',
    'youtube',
    'prime',
    'disney',
    'hulu',
    'hbo',
    'peacock',
    'paramount',
    'discoveryplus',
    'apple',
    'showtime',
    'tubi',
    'crunchyroll',
    'viki',
    'epix',
    'roku',
    'imdb',
    'AMC+',
    'pluto',
    'itunes',
    'google',
    'sensical',
  ],
  CA: [
    'netflix',
    'prime',
    'disney',
    'paramount',
    'apple',
    'crave',
    'cbcgem',
    'hayu',
    'showtime',
    'tubi',
    'crunchyroll',
    'viki',
    'roku',
    'youtube',
    'AMC+',
    'starz',
    'itunes',
    'google',
  ],
};

/** The services to choose from in "Manage Today Picks". */
export const CONTENT_PREFERENCES = {
  US: ['Paramount+', 'Netflix', 'Prime', 'Apple', 'HBO', 'Hulu'],
  CA: ['Netflix', 'Prime', 'Disney', 'Crave', 'Apple'],
};

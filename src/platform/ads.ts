/** An advert, as the service hands it out. */
export interface Ad {
  id: string;
  title: string;
  text?: string;
  picture?: string;
  pictureSize?: { width: number; height: number };
  /** Who pays for it. */
  advertiser?: string;
  price?: string;
  /** Where a tap leads. */
  link: string;
}

/** Adverts for a place in the app. */
export interface Ads {
  /** Whether this build has any. */
  isSupported: boolean;
  load(place: string): Promise<Ad>;
}

/** Not built yet: places for adverts stay out of lists. */
export const ads: Ads = {
  isSupported: false,
  load: () => Promise.reject(new Error('Adverts are not available in this version.')),
};

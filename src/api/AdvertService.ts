import type { Done } from '@/core/types';
import { request } from './CoreService';
import { address } from './route';

/** An ad for one placement in the app. */
export interface Advert {
  _id: string;
  title: string;
  text?: string;
  advertiser?: string;
  price?: string;
  picture?: string;
  /** URL that a tap opens. */
  link: string;
}

export const AdvertService = {
  /** Passes null if the placement isn't booked. */
  getAdvert(unit: string, done: Done<Advert | null>) {
    request.get<{ advert: Advert | null }>(address('/api/adverts', {}, { unit }), ({ error, advert }) =>
      done(error ?? null, advert ?? null),
    );
  },
};

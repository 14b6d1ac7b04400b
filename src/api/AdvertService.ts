import type { Done } from '@/core/types';
import { request } from './CoreService';
import { address } from './route';

/** What an advertiser shows in one place of the app. */
export interface Advert {
  _id: string;
  title: string;
  text?: string;
  advertiser?: string;
  price?: string;
  picture?: string;
  /** Where a tap leads. */
  link: string;
}

/** Asks who has booked a place. */
export const AdvertService = {
  /** Nothing when nobody has. */
  getAdvert(unit: string, done: Done<Advert | null>) {
    request.get<{ advert: Advert | null }>(address('/api/adverts', {}, { unit }), ({ error, advert }) =>
      done(error ?? null, advert ?? null),
    );
  },
};

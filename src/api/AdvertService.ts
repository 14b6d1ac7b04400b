import type { Done } from '@/core/types';
import { request } from './CoreService';
import { route } from './route';
import type { Advert } from './routes/misc';

export const AdvertService = {
  getAdvert(unit: string, done: Done<Advert | null>) {
    request.get(route('advertPath', {}, { unit }), ({ error, advert }) => done(error ?? null, advert ?? null));
  },
};

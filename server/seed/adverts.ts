import { NATIVE_UNITS, PIXEL_UNITS } from '@/core/constants/adUnits';
import { idFor } from '../data/ids';
import type { World } from '../data/World';

const ADVERTISER = 'Harbour & Pine';
const PAGE = '/pages/harbour-and-pine';

const OFFERS = [
  ['Your next book is on the third shelf', 'Come in, sit down, read the first page of everything.', 'From 9 dollars'],
  ['Rainy Sunday? We have a box for that', 'Three paperbacks and a bar of chocolate, by post.', '29 dollars'],
  ['Read it before you watch it', 'The books behind the films of this year, on one table.', 'From 12 dollars'],
  ['Swap a book, meet a neighbor', 'Every first Thursday, with tea.', 'Free'],
] as const;

const UNSOLD: string = PIXEL_UNITS.SAVES_FEED[0];
/** An ad whose image can't be displayed, because its URL points to a web page. */
const BROKEN: string = PIXEL_UNITS.PROFILE_FEED[0];

const part = encodeURIComponent;

export function seedAdverts(world: World) {
  const add = (unit: string, at: number, draw: (title: string) => string) => {
    const [title, text, price] = OFFERS[at % OFFERS.length]!;
    const picture = unit === BROKEN ? PAGE : draw(title);
    const offer = { title, text, price, picture, advertiser: ADVERTISER, link: PAGE };
    if (unit !== UNSOLD) world.adverts.add({ _id: idFor('advert', unit), unit, ...offer });
  };
  const pixels: string[] = Object.values(PIXEL_UNITS).flat();
  pixels.forEach((unit, at) => add(unit, at, (title) => `/pictures/advert/${part(ADVERTISER)}/${part(title)}.png`));
  // These ads display text in addition to the image.
  const cards: string[] = Object.values(NATIVE_UNITS).flat();
  cards.forEach((unit, at) => add(unit, at, (title) => `/pictures/cover/${part(title)}.png`));
}

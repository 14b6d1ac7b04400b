/*
 * Renders discovery bands from two kinds of layout. Those made by `Bands` are the app's own, while
 * the ones written here carry their records in `data`, which is how the incomplete and overlong
 * entries of `odd` get into a band. Both kinds pass through `band`, so they're drawn by the same
 * `DataBand`.
 */
import type { BandLayout } from '@/api/feeds/BandCall';
import { Bands } from '@/features/discover/components/bands/Bands';
import { DataBand } from '@/features/discover/components/bands/DataBand';
import { PeopleRow } from '@/features/discover/components/bands/PeopleRow';
import type { Samples } from '../Section';
import { mira } from './records';

/**
 * Arguments after the layout are gathered into `categories`, so `'Shows', 'Movies'` becomes a list
 * of two. The handwritten layouts have no `api` and thus no key, which React accepts because each
 * band has a fixed place in its fragment.
 */
const band = (bandLayout: BandLayout, ...categories: string[]) => (
  <DataBand key={bandLayout.api} {...{ bandLayout, categories }} origin="Builders" />
);
/**
 * Fills a title, a first name and a club name, and also follows a line break in the title of one
 * band.
 */
const LONG = 'The complete works of everybody who ever stood before a camera in the rain';

/** Records with missing, invalid or very long values. */
const odd = {
  items: [
    { title: LONG, categories: ['Books'], thirdPartyId: 1 },
    { thirdPartyId: 2 },
    { title: 'Arrival', categories: 'Movies' },
  ],
  people: [
    { ...mira, handle: 'mira', reasonUser: mira, totalReasonUsersCount: 3, recommendedCount: 12 },
    { _id: 'host', firstName: LONG, handle: 'host', clubName: LONG },
    { _id: 'nobody' },
    { _id: 'broken', genres: 'Drama' },
  ],
};

/**
 * The club band with `data: []` shows what a band looks like with no records. `PeopleRow` gets the
 * odd people through `as never`, since records such as `nobody` needn't fit the type it declares.
 */
export const bands: Samples = {
  'DataBand: titles': () => (
    <>
      {band(Bands.PICKED_FOR_YOU('Movies'), 'Shows', 'Movies')}
      {band(Bands.TRENDING('Podcasts'), 'Podcasts')}
      {band({ type: 'item', key: 'odd', title: `For you\n${LONG}`, data: odd.items, useBigTitle: true }, 'Books')}
    </>
  ),
  'DataBand: lists, Collage, WrappedListBandCard': () => (
    <>
      {band(Bands.HOT_LISTS('Movies'), 'Shows', 'Movies')}
      {band(Bands.HOT_LISTS('Podcasts'), 'Podcasts')}
      {band(Bands.NEW_STREAMING(), 'Shows', 'Movies')}
      {band(Bands.LEAVING_STREAMING(), 'Shows', 'Movies')}
    </>
  ),
  'DataBand: people, asks, PeopleRow': () => (
    <>
      {band(Bands.FEATURED_USERS('Books'), 'Books')}
      {band({ type: 'user', key: 'odd', title: 'Odd people', data: odd.people }, 'Books')}
      <PeopleRow title="People you may know" users={odd.people as never} categories={['People']} />
      {band(Bands.RECENT_ASKS_V2('Books'), 'Books')}
    </>
  ),
  'DataBand: ClubBandStreamingCard, ClubsEmptyBand, GroupGround, EventsBandCard, PrivateActivityItemCard': () => (
    <>
      {band(Bands.MY_CLUBS('Movies'), 'Shows', 'Movies')}
      {band({ type: 'club', key: 'none', title: 'None', data: [] }, 'Podcasts')}
      {band(Bands.EVENTS('Movies'), 'Shows', 'Movies')}
      {band(Bands.COMMUNITY_DISCUSSIONS('Books'), 'Books')}
      {band({ type: 'privateGroupActivity', key: 'odd', title: 'Recent Group Activity', data: odd.items }, 'Books')}
    </>
  ),
};

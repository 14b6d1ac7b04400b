import type { Cursors } from '@/core/types';
import { belongs, groupName } from '../../catalog/categories';
import { assign } from '../../data/assign';
import { newId } from '../../data/ids';
import { filled, some } from '../../data/shapes';
import { type ClubRecord, clubRecord, type ItemRecord } from '../../data/types';
import { titleKey } from '../../data/World';
import { postsIn, shown } from '../../feeds/activity';
import { type Call, me, type CallTo, type CallToAny } from '../../http/Call';
import { family } from '../../http/family';
import { checked, needed, record, text } from '../../http/read';
import { endEvent } from '../../live/EventRooms';
import { closeAsk } from '../../records/closeAsks';
import { clubView, ownClubs } from '../../records/clubs';
import { actionDateOf, latestFirst, postView } from '../../records/items';
import { page } from '../../records/pages';
import { wantsOnPage } from '../../records/preferences';
import { isMember } from '../../records/visible';
import { answer, entered, owned, shownClub } from './found';
import { suggestedClubs } from './suggestedClubs';

/** Returns all public groups and the user's private ones. */
const open = (call: Call, fits: (club: ClubRecord) => boolean = () => true) => {
  const clubs = call.visible.clubs.where(
    (club) => !club.archived && (!club.isPrivate || isMember(club, me(call)._id)) && fits(club),
  );
  return clubs.map((club) => clubView(call.visible, club));
};

const fresh = (call: Call) => ({
  clubs: suggestedClubs(call, call.params.category).map((club) => clubView(call.visible, club, false)),
});

const FEED_CURSORS = ['postsBefore', 'asksBefore', 'listsBefore', 'discussionsBefore'] as const;
const TABS: Record<string, string> = { asks: 'ask', lists: 'list', discussions: 'discussion', posts: 'item' };

function feed(call: CallToAny<'GET clubsFeed' | 'GET clubsFeedTabPath'>) {
  const club = entered(call);
  const type = 'tab' in call.params ? TABS[call.params.tab.toLowerCase()] : undefined;
  const entries = postsIn(call.visible, me(call), club._id).filter((entry) => !type || entry.type === type);
  const cursor = FEED_CURSORS.map((name) => call.query[name]).find(Boolean);
  const { rows, next } = page(entries, ({ date }) => date, cursor, 10);
  const cursors: Cursors | null = next ? Object.fromEntries(FEED_CURSORS.map((name) => [name, next])) : null;
  return { result: { feed: rows.map(shown), next: cursors } };
}

const WRITABLE = some({ ...clubRecord.entries, name: filled(100) }, [
  'name',
  'description',
  'backgroundImage',
  'gradientName',
  'disabledClubActivityFeed',
  'hashtags',
]);

const slug = (name: string) =>
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

function create(call: CallTo<'POST groupCreationPathV2'>) {
  const sent = record(call.body.club);
  const user = me(call);
  const name = needed(sent.name, 'The name', 100);
  const _id = newId();
  const club: ClubRecord = {
    _id,
    name,
    description: '',
    category: groupName(text(sent.category)),
    owner: user._id,
    members: [user._id],
    isPrivate: sent.isPrivate === true,
    createDate: new Date().toISOString(),
    hashtags: [],
    invited: [],
    left: [],
    removed: [],
    shareName: '',
    ...checked(sent, WRITABLE),
  };
  // Group names aren't unique, and links to private groups must not be guessable.
  club.shareName = [slug(name), newId().slice(0, 16)].filter(Boolean).join('-');
  const made = call.service.world.clubs.add(club);
  user.clubs = [...user.clubs, _id];
  return answer(call, made);
}

export const clubs = family({
  'GET clubsPath': (call) => ({ clubs: open(call) }),
  'GET clubsSearchPath': (call) => ({
    results: open(call, (club) => club.name.toLowerCase().includes((call.query.q ?? '').toLowerCase())),
  }),
  'GET clubsByIdPath': shownClub,
  'GET discoverClubs': fresh,
  'GET discoverClubsWithCategory': fresh,
  'GET getMyClubsWithMembers': (call) => ({
    feed: { data: ownClubs(call.visible, me(call), call.params.category) },
  }),
  'GET clubsFeed': feed,
  'GET clubsFeedTabPath': feed,
  'GET privateClubActivityPath': (call) => {
    // A new member's picks from onboarding would push out everyone else's likes.
    const isPick = ({ fromRecSelection, doneIt }: ItemRecord) => Boolean(fromRecSelection && !doneIt);
    const isShown = (item: ItemRecord) =>
      Boolean(item.recommended) &&
      !isPick(item) &&
      belongs(item.categories, call.params.category) &&
      wantsOnPage(call.visible, me(call), { ...item, owner: item.userId });
    const liked = entered(call).members.flatMap((id) => call.visible.itemsByUser.get(id, isShown));
    // Several members may have read the same book. List it once, with the member who liked it last.
    const titles = new Map(
      latestFirst(liked)
        .reverse()
        .map((item) => [titleKey(item), item]),
    );
    return {
      result: page([...titles.values()], actionDateOf, '', 12).rows.map((item) => postView(call.visible, item)),
    };
  },
  'POST groupCreationPathV2': create,
  'PUT groupEdit': (call) => {
    const club = owned(call);
    const { name, gradientName } = club;
    assign(club, checked(call.body.club, WRITABLE));
    // The link preview image still shows the old name and color.
    if (club.name !== name || club.gradientName !== gradientName) club.shareImageUrl = undefined;
    return answer(call, club);
  },
  'DELETE groupDeletionPath': (call) => {
    const club = assign(owned(call), { archived: true });
    for (const event of call.service.world.events.where((one) => one.club === club._id && !one.ended))
      endEvent(call.service, event);
    // Only the owners of the asks can still see them, so there will be no more suggestions.
    for (const ask of call.service.world.asksByClub.get(club._id)) closeAsk(call.service.world, ask);
    return answer(call, club);
  },
});

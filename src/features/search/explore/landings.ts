import { HashtagService } from '@/api/HashtagService';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import type { Done, Failure, SuggestedUser, User } from '@/core/types';
import { shuffled } from '@/features/discover/components/bands/shuffled';
import { isSuggestion } from '@/features/discover/components/bands/useBand';
import { UserManager } from '@/records/UserManager';
import { tagRow, type Row } from './rowsOf';

type Answer = Done<{ rows: Row[] }>;

const MAX_FEATURED = 10;

/** Finds tags that match the text. Without text, returns trending tags and those that the user follows. */
export function findTags(text: string, done: Answer) {
  if (text) return HashtagService.autocomplete(text, (error, tags) => done(error, { rows: (tags ?? []).map(tagRow) }));
  HashtagService.getTrendingHashtags((error, trending) => {
    if (error) return done(error);
    UserManager.loadFollowedTags((_error, followed) => {
      const found = trending ?? [];
      const own = (followed ?? []).filter((tag) => !found.some(({ name }) => name === tag.name));
      const rows = [...found, ...own].map(tagRow);
      done(null, { rows: rows.length ? [{ kind: 'title', key: 'title', title: 'Trending tags' }, ...rows] : [] });
    });
  });
}

/**
 * Suggests people to follow, in groups. Groups that fail to load are omitted. Calls back with an error only if all of
 * them fail.
 */
export async function suggestPeople(done: Answer) {
  const failures: (Failure | null | undefined)[] = [];
  const ask = (call: (callback: Done<User[]>) => void) =>
    new Promise<SuggestedUser[]>((resolve) =>
      call((error, users) => {
        if (error) failures.push(error);
        resolve((Array.isArray(users) ? users : []).filter(isSuggestion));
      }),
    );
  const [featured, network, similar] = await Promise.all([
    ask((callback) => UserService.getAllExpertUsers(callback)),
    ask((callback) => UserService.getNetworkFriends(callback)),
    ask((callback) => UserService.getSimilarUsers(callback)),
  ]);
  if (failures.length === 3) return done(failures[0]);

  const tastes = new Map<string, SuggestedUser[]>();
  for (const person of similar) {
    const shown = Constants.DISPLAY_CATEGORY[person.category?.toUpperCase() ?? ''] ?? person.category;
    const category = shown === 'Screenplay' ? 'TV & Movies' : shown;
    if (category) tastes.set(category, [...(tastes.get(category) ?? []), person]);
  }
  const seen = new Set<string>();
  /** Leaves out people who are in an earlier group. */
  const group = (title: string, origin: string, all: User[]): Row => {
    const people = all.filter(({ _id }) => !seen.has(_id));
    for (const { _id } of people) seen.add(_id);
    return { kind: 'people', key: title, title, origin, people };
  };
  const groups = [
    group('Featured Korvantars', 'Featured Korvantars', shuffled(featured).slice(0, MAX_FEATURED)),
    group('People you may know', 'People You May Know', network),
    ...Array.from(tastes, ([category, people]) => group(`Similar tastes in ${category}`, 'Similar Tastes', people)),
  ];
  done(null, { rows: groups.filter((row) => row.kind === 'people' && row.people.length) });
}

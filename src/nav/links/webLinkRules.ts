import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { TextHelper } from '@/core/TextHelper';
import { session } from '@/session/session';
import { LinkingConfig } from '../LinkingConfig';
import { exploreTabs } from './exploreTabs';
import { linkParts } from './linkParts';

/** What a link of the web site leads to. */
export interface Target {
  /** Path of the app. */
  path: string;
  /** The post of this person about the item, if there is one, goes before the path. */
  post?: { category: string; id: string; userId: string };
  /** The item is saved first. */
  save?: { category: string; id: string };
}

type Rule = (link: string) => Target | null | undefined;

const SITE_PATHS =
  /^\/(today|invite|community|discussion|event|discover|saves|discussions|friends|yearinreview|search|games)(?=[?&/]|$)/;

const { getIndexOfPath, getInterestURLOfPath, replaceSlash, cutQuery, undoSEOLink } = linkParts;
const categories: readonly string[] = Constants.LISTS.SYSTEM_CATEGORIES;
export const pathOf = (link: string) => link.replace(/^https?:\/\/[^/?#]*/i, '');
/** The app in a browser stands at the site's address, so its own paths are among the site's pages. */
const isAppPath = (link: string) => !!LinkingConfig.getStateFromPath(pathOf(link).slice(1), LinkingConfig.config);
const capitalised = (text = '') => text.charAt(0).toUpperCase() + text.slice(1);

/** What follows a marker, without query and last slash. */
function after(link: string, marker: string) {
  const index = getIndexOfPath(link, marker);
  return index > 0 ? replaceSlash(cutQuery(getInterestURLOfPath(link, index, marker))) : undefined;
}

/** Passes on what follows the marker to the same place under the app's own name for it. */
const renamed =
  (marker: string, path: string, read: (text: string) => string | null = (text) => text): Rule =>
  (link) => {
    const id = after(link, marker) && read(after(link, marker)!);
    return id ? { path: `${path}/${id}` } : null;
  };

/** Category, catalogue id and perhaps the person who wrote about the item. */
function item(text?: string): Target | null {
  const [category, name, userId] = text?.split('/') ?? [];
  if (!category || !name) return null;
  // Films and shows are shared with their title before the number.
  const id = isScreenplayCategory(category) ? name.replace(/^.*-(?=\d+$)/, '') : name;
  const path = `itemdetail/${TextHelper.convertToProperCase(category)}/${id}`;
  return userId ? { path, post: { category, id, userId } } : { path };
}

/** An item that the link does something with, of a category that has a list. */
function listed(text: string | undefined, target: (category: string, id: string) => Target) {
  const [name, id] = text?.split('/') ?? [];
  const category = capitalised(name);
  return categories.includes(category) && id ? target(category, id) : null;
}

/** Tried in this order; the first one that answers decides. Shared links that are years old rely on them. */
export const webLinkRules: Rule[] = [
  (link) => (/^\/?([?#]|$)/.test(pathOf(link)) || /\/home\/?$/.test(link) ? { path: 'discover' } : null),
  (link) => item(after(link, '/item/')),
  (link) => renamed('/list/', `listdetail/${session.userId}`, undoSEOLink)(link),
  renamed('/ask/', 'askDetail', undoSEOLink),
  renamed('/group/', 'group', undoSEOLink),
  renamed('/club/', 'club/all', (text) =>
    /^(items|asks|discussions|lists)\//.test(text) ? null : text.replace(/^all\//, ''),
  ),
  renamed('/profile/', 'profiledetail'),
  renamed('/genrelist/', 'genrelist', (text) => text.split('/').slice(0, 3).join('/')),
  (link) => (link.includes('/groupinvites/') ? null : renamed('/invitedby/', 'invitedby')(link)),
  renamed('/personalinvite/', 'personalinvite'),
  (link) =>
    listed(after(link, '/addtomysaves/'), (category, id) => ({ path: `saves/${category}`, save: { category, id } })),
  (link) =>
    listed(after(link, '/addtomylist/'), (category, id) => ({ path: `itemdetail/${category}/${id}/addToList` })),
  renamed('/events/', 'event', (text) => text.split('/')[0]!),
  (link) => {
    const index = isAppPath(link) ? -1 : linkParts.getCategoryIndex(link);
    return index > 0 ? item(replaceSlash(cutQuery(link.slice(index + 1)))) : null;
  },
  (link) => {
    // Other pages have categories too: "/saves/books" is the user's own books.
    const page = replaceSlash(cutQuery(link));
    const explores = /^\/(discover\/)?[^/]*$/.test(pathOf(page));
    const place = linkParts.getExploreTabIndex(page);
    return explores && place > 0 ? { path: `discover/${exploreTabs[place]!.title}` } : null;
  },
  renamed('/bundles/', 'bundles', (text) => text.split('/')[0]!),
  (link) => (SITE_PATHS.test(pathOf(link)) || isAppPath(link) ? { path: pathOf(link).slice(1) } : null),
];

/** The place in the app that a link of the web site stands for, or null when only the web site has it. */
export function targetOf(link: string): Target | null {
  for (const rule of webLinkRules) {
    const target = rule(link);
    if (target) return target;
  }
  return null;
}

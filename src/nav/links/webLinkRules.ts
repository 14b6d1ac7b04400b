import { Constants } from '@/core/Constants';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { TextHelper } from '@/core/TextHelper';
import { session } from '@/session/session';
import { LinkingConfig } from '../LinkingConfig';
import { exploreTabs } from './exploreTabs';
import { linkParts } from './linkParts';

/** What a link to the website opens in the app. */
export interface Target {
  path: string;
  /** A user's post about an item. If it exists, it opens instead of the path. */
  post?: { category: string; id: string; userId: string };
  /** The item to save before opening the path. */
  save?: { category: string; id: string };
}

type Rule = (link: string) => Target | null | undefined;

const SITE_PATHS =
  /^\/(today|invite|community|discussion|event|discover|saves|discussions|friends|yearinreview|search|games)(?=[?&/]|$)/;

const { getIndexOfPath, getInterestURLOfPath, replaceSlash, cutQuery, undoSEOLink } = linkParts;
const categories: readonly string[] = Constants.LISTS.SYSTEM_CATEGORIES;
export const pathOf = (link: string) => link.replace(/^https?:\/\/[^/?#]*/i, '');
/** In browsers, the app runs on the website's domain, so the app's own paths are valid URLs too. */
const isAppPath = (link: string) => !!LinkingConfig.getStateFromPath(pathOf(link).slice(1), LinkingConfig.config);
const capitalised = (text = '') => text.charAt(0).toUpperCase() + text.slice(1);

function textAfter(link: string, marker: string) {
  const index = getIndexOfPath(link, marker);
  return index > 0 ? replaceSlash(cutQuery(getInterestURLOfPath(link, index, marker))) : undefined;
}

const replaceMarker =
  (marker: string, path: string, read: (text: string) => string | null = (text) => text): Rule =>
  (link) => {
    const id = textAfter(link, marker) && read(textAfter(link, marker)!);
    return id ? { path: `${path}/${id}` } : null;
  };

function item(text?: string): Target | null {
  const [category, name, userId] = text?.split('/') ?? [];
  if (!category || !name) return null;
  // Links to movies and shows contain the title before the id.
  const id = isScreenplayCategory(category) ? name.replace(/^.*-(?=\d+$)/, '') : name;
  const path = `itemdetail/${TextHelper.convertToProperCase(category)}/${id}`;
  return userId ? { path, post: { category, id, userId } } : { path };
}

/**
 * Parses the part of a link after "/addtomysaves/" or "/addtomylist/". Returns null if the item's category has no
 * lists.
 */
function listed(text: string | undefined, target: (category: string, id: string) => Target) {
  const [name, id] = text?.split('/') ?? [];
  const category = capitalised(name);
  return categories.includes(category) && id ? target(category, id) : null;
}

/**
 * The first rule that matches a link decides what it opens. Don't change existing rules, because old shared links use
 * them.
 */
export const webLinkRules: Rule[] = [
  (link) => (/^\/?([?#]|$)/.test(pathOf(link)) || /\/home\/?$/.test(link) ? { path: 'discover' } : null),
  (link) => item(textAfter(link, '/item/')),
  (link) => replaceMarker('/list/', `listdetail/${session.userId}`, undoSEOLink)(link),
  replaceMarker('/ask/', 'askDetail', undoSEOLink),
  replaceMarker('/group/', 'group', undoSEOLink),
  replaceMarker('/club/', 'club/all', (text) =>
    /^(items|asks|discussions|lists)\//.test(text) ? null : text.replace(/^all\//, ''),
  ),
  replaceMarker('/profile/', 'profiledetail'),
  replaceMarker('/genrelist/', 'genrelist', (text) => text.split('/').slice(0, 3).join('/')),
  (link) => (link.includes('/groupinvites/') ? null : replaceMarker('/invitedby/', 'invitedby')(link)),
  replaceMarker('/personalinvite/', 'personalinvite'),
  (link) =>
    listed(textAfter(link, '/addtomysaves/'), (category, id) => ({
      path: `saves/${category}`,
      save: { category, id },
    })),
  (link) =>
    listed(textAfter(link, '/addtomylist/'), (category, id) => ({ path: `itemdetail/${category}/${id}/addToList` })),
  replaceMarker('/events/', 'event', (text) => text.split('/')[0]!),
  (link) => {
    const index = isAppPath(link) ? -1 : linkParts.getCategoryIndex(link);
    return index > 0 ? item(replaceSlash(cutQuery(link.slice(index + 1)))) : null;
  },
  (link) => {
    // Only match paths of the explore screen. Other paths may also contain a category, such as "/saves/books".
    const page = replaceSlash(cutQuery(link));
    const explores = /^\/(discover\/)?[^/]*$/.test(pathOf(page));
    const place = linkParts.getExploreTabIndex(page);
    return explores && place > 0 ? { path: `discover/${exploreTabs[place]!.title}` } : null;
  },
  replaceMarker('/bundles/', 'bundles', (text) => text.split('/')[0]!),
  (link) => (SITE_PATHS.test(pathOf(link)) || isAppPath(link) ? { path: pathOf(link).slice(1) } : null),
];

/** Returns what a link to the website opens in the app, or null if only the website has the page. */
export function targetOf(link: string): Target | null {
  for (const rule of webLinkRules) {
    const target = rule(link);
    if (target) return target;
  }
  return null;
}

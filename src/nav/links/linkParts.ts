import { Constants } from '@/core/Constants';
import { exploreTabs } from './exploreTabs';

const indexOf = (path: string) => (url: string) => linkParts.getIndexOfPath(url, path);
const after = (path: string) => (url: string, index: number) => linkParts.getInterestURLOfPath(url, index, path);

/** Parses links to the website. An index is -1 if nothing was found. */
export const linkParts = {
  getIndexOfPath: (url: string, path: string) => url.indexOf(path),
  getInterestURLOfPath: (url: string, index: number, path: string) => url.slice(index + path.length),

  getItemIndex: indexOf('/item/'),
  getListIndex: indexOf('/list/'),
  getAskIndex: indexOf('/ask/'),
  getGroupIndex: indexOf('/group/'),
  getClubsIndex: indexOf('/club/'),
  getProfileIndex: indexOf('/profile/'),
  getGenreListIndex: indexOf('/genrelist/'),
  getGroupInvitesByIndex: indexOf('/groupinvites/'),
  getInvitedByIndex: indexOf('/invitedby/'),
  getPersonalInviteIndex: indexOf('/personalinvite/'),
  getAddToSavesIndex: indexOf('/addtomysaves/'),
  getAddToListIndex: indexOf('/addtomylist/'),
  getEventsIndex: indexOf('/events/'),
  getBundlesIndex: indexOf('/bundles/'),

  getItemInterestURL: after('/item/'),
  getListInterestURL: after('/list/'),
  getAskInterestURL: after('/ask/'),
  getEventsURL: after('/events/'),
  getBundlesURL: after('/bundles/'),
  getAddToSavesURL: after('/addtomysaves/'),
  getAddToListURL: after('/addtomylist/'),

  /** Returns the index of the slash before the category in a link such as "https://example.com/books/42". */
  getCategoryIndex(url: string) {
    const link = url.toLowerCase();
    // `PROVIDER` doesn't contain places.
    const names = [...Object.keys(Constants.PROVIDER), 'Places'];
    const found = names.map((name) => link.indexOf(`/${name.toLowerCase()}/`));
    return found.find((index) => index > 0) ?? -1;
  },

  /** Returns the `exploreTabs` index of the tab that a link opens. */
  getExploreTabIndex: (url: string) =>
    url.includes('discussions') ? -1 : exploreTabs.findLastIndex(({ urlPath }) => url.indexOf(urlPath) > 0),

  /** Removes the title that the website adds to ids, as in "best-thrillers-123". */
  undoSEOLink: (text?: string | null) => (text ? text.slice(text.lastIndexOf('-') + 1) : null),
  replaceSlash: (text: string) => text.replace(/\/$/, ''),
  cutQuery: (text: string) => text.replace(/(?<=.)[?#].*$/s, ''),
};

import { account } from './samples/account';
import { adverts } from './samples/adverts';
import { arcade } from './samples/arcade';
import { asks } from './samples/asks';
import { bands } from './samples/bands';
import { boxes } from './samples/boxes';
import { buttons } from './samples/buttons';
import { comments } from './samples/comments';
import { feeds } from './samples/feeds';
import { forms } from './samples/forms';
import { groups } from './samples/groups';
import { headers } from './samples/headers';
import { icons } from './samples/icons';
import { itemActions } from './samples/itemActions';
import { itemButtons } from './samples/itemButtons';
import { items } from './samples/items';
import { layers } from './samples/layers';
import { lists } from './samples/lists';
import { pagedLists } from './samples/pagedLists';
import { pages } from './samples/pages';
import { people } from './samples/people';
import { pictures } from './samples/pictures';
import { saves } from './samples/saves';
import { search } from './samples/search';
import { settings } from './samples/settings';
import { texts } from './samples/texts';
import { today } from './samples/today';
import { tv } from './samples/tv';
import { writing } from './samples/writing';
import type { Samples } from './Section';

export const AREAS: Record<string, Samples> = {
  'Items and lists': itemActions,
  'Buttons of an item': itemButtons,
  People: people,
  Comments: comments,
  'Writing comments': writing,
  Buttons: buttons,
  Texts: texts,
  Forms: forms,
  'Pictures and video': pictures,
  'Bars, badges and grounds': boxes,
  Headers: headers,
  Items: items,
  Lists: lists,
  Asks: asks,
  Search: search,
  'My Stuff': saves,
  Bands: bands,
  Feeds: feeds,
  'Lists in pages': pagedLists,
  Pages: pages,
  'Over the screen': layers,
  Today: today,
  Account: account,
  Settings: settings,
  Adverts: adverts,
  Groups: groups,
  Arcade: arcade,
  Television: tv,
  Icons: icons,
};

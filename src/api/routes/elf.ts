import type { Item } from '@/core/types';
import type { EndpointsOf } from '../endpoints';

/** Images for sharing, and link previews. `Config` adds an access code to the URLs. All logs mask this code. */
export const elfRoutes = {
  scrapeItemPath: '/api/elf/ogs',
  urlSearchPath: '/api/elf/url/search',
  openTableLookupPath: '/api/elf/opentable/find?env=production',
  generateItemShareImage: '/api/elf/share/item/:category/:thirdPartyId/image',
  getShareListPath: '/api/elf/share/list/:listId',
  getShareAskPath: '/api/elf/share/ask/:askId',
  getShareClubPath: '/api/elf/share/club/:clubId',
  updateShareClubPath: '/api/elf/share/club/:clubId/:userId',
  getShareGamePath: '/api/elf/share/game/:game/:user/:date',
} as const;

/** The preview of a web page. Fields that the page doesn't provide are missing. */
export interface OpenGraph {
  ogTitle?: string;
  ogDescription?: string;
  ogUrl?: string;
  ogImage?: { url?: string; originalImage?: string };
}

/** URLs of images for sharing, one for each shape that social networks require. */
export interface RichShare {
  horizontal: string;
  vertical: string;
  square: string;
  tiktok: string;
  tiktok_cover: string;
}
interface ShareImages {
  query: 'title' | 'overlay' | 'template' | 'userId';
  response: { richShare: RichShare };
}

export type ElfEndpoints = EndpointsOf<
  typeof elfRoutes,
  {
    'GET scrapeItemPath': { query: 'url'; response: { ograph: OpenGraph } };
    'GET urlSearchPath': { query: 'name'; response: { data: unknown } };
    'POST openTableLookupPath': {
      body: { title: string; address: string; geoLocation: Item['geoLocation']; phone: string };
      response: { result: unknown };
    };
    'POST generateItemShareImage': {
      query: 'commentId';
      body: { horizontal: string };
      response: { richShare: RichShare };
    };
    'GET getShareListPath': ShareImages;
    'GET getShareAskPath': ShareImages;
    'GET getShareClubPath': ShareImages;
    /** Returns an image. */
    'GET getShareGamePath': { query: 'template'; response: object };
    'PUT updateShareClubPath': { body: { horizontalAdd: string }; response: { richShare: RichShare } };
  }
>;

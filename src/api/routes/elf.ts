import { settings } from '@/platform/settings';

const secret = `secret=${encodeURIComponent(settings.ELF_SECRET ?? '')}`;
const environments: Record<string, string> = { prod: 'production', dev: 'int' };
const environment = settings.ENVIRONMENT ?? '';
const access = `${secret}&env=${environments[environment] ?? environment}`;

/** Share images and link previews. The URLs contain an access code, which is masked in all logs. */
export const elfRoutes = {
  scrapeItemPath: `/api/elf/ogs?${secret}`,
  urlSearchPath: `/api/elf/url/search?${secret}`,
  openTableLookupPath: `/api/elf/opentable/find?env=production&${secret}`,
  generateItemShareImage: `/api/elf/share/item/:category/:thirdPartyId/image?${access}`,
  getShareListPath: `/api/elf/share/list/:listId?${access}`,
  getShareAskPath: `/api/elf/share/ask/:askId?${access}`,
  getShareClubPath: `/api/elf/share/club/:clubId?${access}`,
  updateShareClubPath: `/api/elf/share/club/:clubId/:userId?${access}`,
  getShareGamePath: `/api/elf/share/game/:game/:user/:date?${access}`,
};

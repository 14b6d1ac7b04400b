import { links } from '@/platform/links';
import { textOf } from './request';
import { ensureWanted, opened, picturesOf, routine } from './routine';
import { askSubject, listSubject } from './subjects';

const PAGE = 'https://www.pinterest.com/pin/create/button/';

export const Pinterest = {
  /**
   * Opens Pinterest's page for a new pin, and returns whether it opened. Opens the window before the picture's URL has
   * loaded, because browsers block windows that open long after a press.
   */
  pinWithImageURL(imageUrl: Promise<string>, link: string, description: string) {
    const address = async () => {
      const values = { url: link, media: await imageUrl, description };
      const query = Object.entries(values).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
      return `${PAGE}?${query.join('&')}`;
    };
    return links.openLater(address());
  },
};

export const shareToPinterest = routine(async (request) => {
  const { item, ask, list } = request;
  const { simpleMessage = '', shareUrl = '' } = await textOf({ item, ask, list });
  const drawn = async () => {
    const { vertical } = await picturesOf(request, 'vertical');
    ensureWanted(request);
    if (!vertical) throw new Error('There is no picture.');
    return vertical;
  };
  const picture = item ? Promise.resolve(item.image ?? '') : drawn();
  const description = item ? simpleMessage : ask ? askSubject(ask) : list ? listSubject(list, false) : '';
  await opened(Pinterest.pinWithImageURL(picture, shareUrl, description));
});

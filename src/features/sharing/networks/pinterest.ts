import { links } from '@/platform/links';
import { textOf } from './request';
import { opened, picturesOf, routine } from './routine';
import { askSubject, listSubject } from './subjects';

const PAGE = 'https://www.pinterest.com/pin/create/button/';

/** The network's page on which a picture becomes a pin. */
export const Pinterest = {
  /**
   * The window opens with the press, before the picture's address is there: later a browser would keep it shut. Tells
   * whether it opened.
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
    if (!vertical) throw new Error('There is no picture.');
    return vertical;
  };
  const picture = item ? Promise.resolve(item.image ?? '') : drawn();
  const description = item ? simpleMessage : ask ? askSubject(ask) : list ? listSubject(list, false) : '';
  await opened(Pinterest.pinWithImageURL(picture, shareUrl, description));
});

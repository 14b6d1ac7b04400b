import { links } from '@/platform/links';
import { textOf, type ShareRequest } from './request';
import { opened, picturesOf, routine } from './routine';
import { askSubject, listSubject } from './subjects';

const SITE = 'https://www.pinterest.com';

interface Pin {
  url: string;
  media?: string;
  description: string;
}

const pinPage = ({ url, media = '', description }: Pin) =>
  `${SITE}/pin/create/button/?${Object.entries({ url, media, description })
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')}`;

/** The network's page on which a picture becomes a pin. */
export const Pinterest = {
  /** The page asks for the title itself. */
  async pinWithImageURL(
    imageUrl: string,
    link: string,
    _title: string,
    description: string,
    done?: (kind: 'error', error: unknown, page: string) => void,
  ) {
    const page = pinPage({ url: link, media: imageUrl, description });
    if (!(await links.open(page))) done?.('error', new Error('The page did not open.'), page);
  },
};

async function pinOf(request: ShareRequest): Promise<Pin> {
  const { item, ask, list } = request;
  const { simpleMessage = '', shareUrl: url = '' } = await textOf({ item, ask, list });
  if (item) return { url, media: item.image, description: simpleMessage };
  const { vertical: media } = await picturesOf(request, 'vertical');
  if (!media) throw new Error('There is no picture.');
  return { url, media, description: ask ? askSubject(ask) : list ? listSubject(list, false) : simpleMessage };
}

/** The window opens with the press, before the picture is there: later a browser would keep it shut. */
export const shareToPinterest = routine((request) => opened(links.openLater(pinOf(request).then(pinPage))));

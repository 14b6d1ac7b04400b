import { ItemService } from '@/api/ItemService';
import { Attachment, AttachmentType } from '@/core/models/Attachment';
import { linkFinder } from '@/platform/linkFinder';

const VIDEO_HOST = /^(https?:)?(\/\/)?([\w-]+\.)*(youtube\.com|youtu\.be|vimeo\.com|dailymotion\.com)([/?#:]|$)/i;

export interface Preview {
  title: string;
  description?: string;
  image?: string;
  url: string;
}

const loaded = new Map<string, Attachment<Preview>>();

export const linkPreviews = {
  checkForUrl(text?: string | null) {
    const [first] = text ? linkFinder.find(text) : [];
    return first?.type === 'url' ? first.url : null;
  },
  getUrls: (text?: string | null) =>
    text
      ? linkFinder
          .find(text)
          .filter(({ type }) => type === 'url')
          .map(({ url }) => url)
      : null,
  checkIfVideoUrl: (url?: string | null) => !!url && VIDEO_HOST.test(url),

  /** Returns a preview that was loaded before, so that a card keeps its height when the user scrolls back to it. */
  loaded: (url = '') => loaded.get(url),
  scrapeUrl(url: string | null | undefined, callback: (preview: Attachment<Preview> | null) => void) {
    if (!url) return callback(null);
    ItemService.scrapeUrl(url, (error, page) => {
      if (error || !page?.title?.trim()) return callback(null);
      const { title, description, imageURL: image } = page;
      const preview = new Attachment({ type: AttachmentType.URL, data: { title, description, image, url } });
      loaded.set(url, preview);
      callback(preview);
    });
  },
  scrapeUrlWithPromise: (url?: string | null) =>
    new Promise<Attachment<Preview> | null>((resolve) => linkPreviews.scrapeUrl(url, resolve)),
};

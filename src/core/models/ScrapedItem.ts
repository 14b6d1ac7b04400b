interface OpenGraph {
  ogTitle?: string;
  ogDescription?: string;
  ogUrl?: string;
  ogImage?: { url?: string; originalImage?: string };
}

/** The preview of a web page. */
export class ScrapedItem {
  title?: string;
  description?: string;
  url?: string;
  imageURL?: string;

  constructor({ ograph }: { ograph?: OpenGraph | null }) {
    const { ogTitle, ogDescription, ogUrl, ogImage } = ograph ?? {};
    const imageURL = ogImage?.url || ogImage?.originalImage;
    Object.assign(
      this,
      ogTitle && { title: ogTitle },
      ogDescription && { description: ogDescription },
      ogUrl && { url: ogUrl },
      imageURL && { imageURL },
    );
  }
}

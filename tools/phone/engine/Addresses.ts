/** The host of the service in the app's bundles, so that these don't depend on the port of the day. */
export const BUNDLED_HOST = 'service.korvanta.test';
const OF_SERVICE = new RegExp(`\\b(http|ws)s?://${BUNDLED_HOST}(?![\\w.-])`, 'g');

export const isOfService = (url: string) => url.search(OF_SERVICE) === 0;

/** Translates between the addresses in the app's bundle and those of the service of the day. */
export class Addresses {
  constructor(private readonly service: string) {}

  /** Replaces all addresses in a text. */
  toService = (text: string) =>
    text.replace(OF_SERVICE, (_, protocol: string) => this.service.replace('http', protocol));
  toApp = (url: string) => url.replace(this.service, `https://${BUNDLED_HOST}`);
}

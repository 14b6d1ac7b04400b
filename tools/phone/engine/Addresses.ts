/** Host of the service in the app's bundles. A placeholder, because the real host and port differ from run to run. */
export const BUNDLED_HOST = 'service.korvanta.test';
const SERVICE_URL = new RegExp(`\\b(http|ws)s?://${BUNDLED_HOST}(?![\\w.-])`, 'g');

export const isOfService = (url: string) => url.search(SERVICE_URL) === 0;

/** Converts between the URLs in the app's bundle and those of the running service. */
export class Addresses {
  constructor(private readonly service: string) {}

  /** Replaces the service's bundled URLs in a string with those of the running service. */
  toService = (text: string) =>
    text.replace(SERVICE_URL, (_, protocol: string) => this.service.replace('http', protocol));
  toApp = (url: string) => url.replace(this.service, `https://${BUNDLED_HOST}`);
}

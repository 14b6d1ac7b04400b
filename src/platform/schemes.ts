/** The schemes of the app's own links: store builds and test builds. */
const OWN_SCHEMES = ['korvanta:', 'vorlin:'];

export const isOwnLink = (url: string) => OWN_SCHEMES.some((scheme) => url.toLowerCase().startsWith(scheme));
export const isWebLink = (url: string) => /^https?:\/\/[^/]/i.test(url);

import type { IncomingMessage } from 'node:http';

/** Paths on this service. Records contain them without a host, and responses get the host that the client used. */
const OWN = ['/pictures/', '/files/', '/pages/', '/clips/', '/pixels/', '/hub/'];
/** One regular expression for all paths, so that long responses are searched only once. */
const OWN_PATH = new RegExp(`"/(?=${OWN.map((path) => path.slice(1)).join('|')})`, 'g');

const LOCAL_PAGE = /^https?:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/;

/** Whether the request comes from the app's own page, possibly on another port. Phones and scripts send no origin. */
export const isOwnPage = ({ headers: { origin, host } }: IncomingMessage) =>
  !origin || LOCAL_PAGE.test(origin) || origin.replace(/^https?:\/\//, '') === host;

export const originOf = ({ headers }: { headers: { host?: string | string[] } }) =>
  `http://${headers.host ?? 'localhost'}`;

export const withHost = (json: string, origin: string) => json.replace(OWN_PATH, () => `"${origin}/`);

export const withoutHost = (json: string, origin: string) =>
  OWN.reduce((text, folder) => text.replaceAll(`"${origin}${folder}`, `"${folder}`), json);

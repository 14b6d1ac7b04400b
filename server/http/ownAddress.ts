import type { IncomingMessage } from 'node:http';

/** Records name the service's own pictures, clips and pages without a host: whoever asks gets them under the address that he used himself. */
const OWN = ['/pictures/', '/files/', '/pages/', '/clips/', '/pixels/', '/hub/'];
/** All of them at once: answers are long. */
const OWN_PATH = new RegExp(`"(?=(${OWN.join('|')}))`, 'g');

const LOCAL_PAGE = /^https?:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/;

/** Whether the app's own page asks, which may come from a bundler on another port. A phone or a program sends no origin. */
export const isOwnPage = ({ headers: { origin, host } }: IncomingMessage) =>
  !origin || LOCAL_PAGE.test(origin) || origin.replace(/^https?:\/\//, '') === host;

export const originOf = (request: IncomingMessage) => `http://${request.headers.host ?? 'localhost'}`;

export const withHost = (json: string, origin: string) => json.replace(OWN_PATH, () => `"${origin}`);

export const withoutHost = (json: string, origin: string) =>
  OWN.reduce((text, folder) => text.replaceAll(`"${origin}${folder}`, `"${folder}`), json);

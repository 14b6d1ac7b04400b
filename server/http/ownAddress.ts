import type { IncomingMessage } from 'node:http';

/** Records name the service's own pictures, clips and pages without a host: whoever asks gets them under the address that he used himself. */
const OWN = ['/pictures/', '/files/', '/pages/', '/clips/', '/pixels/', '/hub/'];

export const originOf = (request: IncomingMessage) => `http://${request.headers.host ?? 'localhost'}`;

export const withHost = (json: string, origin: string) =>
  OWN.reduce((text, folder) => text.replaceAll(`"${folder}`, `"${origin}${folder}`), json);

export const withoutHost = (json: string, origin: string) =>
  OWN.reduce((text, folder) => text.replaceAll(`"${origin}${folder}`, `"${folder}`), json);

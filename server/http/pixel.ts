import type { ServerResponse } from 'node:http';
import type { Service } from '../Service';

const GIF = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

/**
 * Serves an invisible picture that the app loads when the user views a paid card. The request log shows how many times
 * such cards were viewed.
 */
export function answerPixel(service: Service, response: ServerResponse, path: string) {
  service.log({ method: 'GET', path, query: {}, body: null, time: new Date().toISOString() });
  response.writeHead(200, { 'content-type': 'image/gif', 'cache-control': 'no-store' }).end(GIF);
}

import type { ServerResponse } from 'node:http';
import type { Service } from '../Service';

const GIF = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

/** A picture that nobody sees, by which those who pay for a card count its views. The request log keeps the count. */
export function answerPixel(service: Service, response: ServerResponse, path: string) {
  service.log({ method: 'GET', path, query: {}, body: null, time: new Date().toISOString() });
  response.writeHead(200, { 'content-type': 'image/gif', 'cache-control': 'no-store' }).end(GIF);
}

import type { IncomingMessage, ServerResponse } from 'node:http';
import { picture } from '../pictures/picture';
import { png } from '../pictures/png';
import { providerPicture } from '../records/providers';
import type { Service } from '../Service';

/** The web app reads the colors of pictures, which requires `access-control-allow-origin`. */
const HEADERS = {
  'access-control-allow-origin': '*',
  'cache-control': 'public, max-age=86400',
  'x-content-type-options': 'nosniff',
};

export async function answerFile(service: Service, request: IncomingMessage, response: ServerResponse, path: string) {
  const drawn = path.startsWith('/files/') ? undefined : picture(path);
  const kept = () => providerPicture(path) ?? service.uploads.get(path);
  const file = drawn ? { type: 'image/png', data: await png(drawn) } : kept();
  if (!file) {
    response
      .writeHead(404, { 'content-type': 'text/plain', 'access-control-allow-origin': '*' })
      .end('There is no such picture.');
    return;
  }
  response.writeHead(200, { ...HEADERS, 'content-type': file.type, 'content-length': file.data.length });
  response.end(request.method === 'HEAD' ? undefined : file.data);
}

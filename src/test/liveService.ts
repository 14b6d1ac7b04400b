import nodeHttp from 'node:http';
import { Config } from '@/api/Config';
import { http } from '@/platform/http';
import { type Options, startService } from '../../server/start';

/** Sends requests with Node's HTTP client. In tests, `fetch` doesn't work, because it needs native code. */
const send = (url: string, { method, headers, body }: RequestInit = {}) =>
  new Promise<Response>((resolve, reject) => {
    const request = nodeHttp.request(url, { method, headers: headers as Record<string, string> }, (response) => {
      const chunks: Buffer[] = [];
      response.on('data', (chunk: Buffer) => chunks.push(chunk));
      response.on('end', () => {
        const text = Buffer.concat(chunks).toString();
        const told = new Headers(response.headers as Record<string, string>);
        const read = { text: async () => text, json: async () => JSON.parse(text) };
        const answer = { status: response.statusCode, url, headers: told, ...read };
        resolve(answer as unknown as Response);
      });
    });
    request.on('error', reject);
    request.end(body as string | undefined);
  });

/** Starts the local service and sends the app's requests to it. */
export async function liveService(options?: Options) {
  const service = await startService(options);
  jest.spyOn(http, 'send').mockImplementation(send);
  Object.assign(Config, { host: service.url, jumpHost: service.url, askSocketHost: service.url });
  return service;
}

import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fetchPage } from './fetchPage';

// Lets the tests connect to their own servers, which aren't public.
jest.mock('./publicAddress', () => ({ publicPage: (text: string, base?: string) => new URL(text, base) }));

let server: Server;
afterEach(() => {
  server.close();
  server.closeAllConnections();
});

/** Starts a website and returns its URL. */
async function publish(answer: RequestListener) {
  server = createServer(answer);
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

test("follows redirects, and doesn't take an error page for the page that was asked for", async () => {
  const site = await publish(({ url }, response) => {
    if (url === '/old') response.writeHead(301, { location: '/soup' }).end();
    else response.writeHead(url === '/soup' ? 200 : 403).end(`<title>${url}</title>`);
  });
  expect(await fetchPage(`${site}/old`)).toEqual({ url: `${site}/soup`, html: '<title>/soup</title>' });
  await expect(fetchPage(`${site}/closed`)).rejects.toThrow('403');
});

test.each([
  ['text/html; charset=ISO-8859-1', '<title>Köln</title>'],
  ['text/html', '<meta charset="windows-1252"><title>Köln</title>'],
])('decodes an older page with the type "%s"', async (type, html) => {
  const site = await publish((_, response) => {
    response.writeHead(200, { 'content-type': type }).end(Buffer.from(html, 'latin1'));
  });
  expect((await fetchPage(site)).html).toBe(html);
});

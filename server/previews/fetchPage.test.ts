import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fetchPage } from './fetchPage';

// Lets the test connect to its own server, which isn't public.
jest.mock('./publicAddress', () => ({ publicPage: (text: string, base?: string) => new URL(text, base) }));

test("follows redirects, and doesn't take an error page for the page that was asked for", async () => {
  const server = createServer(({ url }, response) => {
    if (url === '/old') response.writeHead(301, { location: '/soup' }).end();
    else response.writeHead(url === '/soup' ? 200 : 403).end(`<title>${url}</title>`);
  });
  server.unref(); // after a failure, nothing closes it
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const site = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  expect(await fetchPage(`${site}/old`)).toEqual({ url: `${site}/soup`, html: '<title>/soup</title>' });
  await expect(fetchPage(`${site}/closed`)).rejects.toThrow('403');
  server.close();
});

import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import { start, stopAll } from '../testClient';

const site = mkdtempSync(join(tmpdir(), 'korvanta-site-'));
writeFileSync(join(site, 'index.html'), '<html><head></head>The app</html>');
afterAll(() => rmSync(site, { recursive: true }));
afterEach(stopAll);

test('opens the app at every path, but not in frames on other sites, and responds with 404 only for missing files', async () => {
  const { url } = await start({ site });
  const get = (path: string, accept: string) => fetch(url + path, { headers: { accept } });
  for (const path of ['/', '/profile/mary.lee', '/profile/node.js', '/list/5.%20best']) {
    const page = await get(path, 'text/html,*/*');
    expect([path, page.status, await page.text()]).toEqual([path, 200, expect.stringContaining('The app')]);
    expect(page.headers.get('content-security-policy')).toBe("frame-ancestors 'self'");
  }
  expect((await get('/gone-1a2b.js', '*/*')).status).toBe(404);
});

test('sends Brotli files to browsers that support them, and gzip to others', async () => {
  const script = `first-${'0a'.repeat(16)}.js`;
  const text = 'start();'.repeat(500);
  writeFileSync(join(site, script), text);
  writeFileSync(join(site, `${script}.br`), brotliCompressSync(text));
  const { url } = await start({ site });
  for (const [accepted, sent] of [
    ['gzip, deflate, br', 'br'],
    ['gzip, deflate', 'gzip'],
    ['identity', null],
  ] as const) {
    const reply = await fetch(`${url}/${script}`, { headers: { 'accept-encoding': accepted } });
    expect([accepted, reply.headers.get('content-encoding')]).toEqual([accepted, sent]);
    expect([reply.headers.get('vary'), await reply.text()]).toEqual(['accept-encoding', text]);
  }
});

test('returns from the page of a past event, which the phone app opens in the browser, to the event’s group in the app', async () => {
  const { url, world } = await start({ site });
  const event = world.events.first(({ ended }) => ended)!;
  const pageOf = async (query: string) => (await fetch(`${url}/events/${event._id}${query}`)).text();
  expect(await pageOf('?fromApp=true')).toContain(`"korvanta://club/all/${event.club}"`);
  expect(await pageOf('')).toContain('The app');
});

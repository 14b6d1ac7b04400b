import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { start, stopAll } from '../testClient';

const site = mkdtempSync(join(tmpdir(), 'korvanta-site-'));
writeFileSync(join(site, 'index.html'), '<html><head></head>The app</html>');
afterAll(() => rmSync(site, { recursive: true }));
afterEach(stopAll);

test("every address opens the app, in nobody else's frame, and only a missing script or picture is missing", async () => {
  const { url } = await start({ site });
  const get = (path: string, accept: string) => fetch(url + path, { headers: { accept } });
  for (const path of ['/', '/profile/mary.lee', '/profile/node.js', '/list/5.%20best']) {
    const page = await get(path, 'text/html,*/*');
    expect([path, page.status, await page.text()]).toEqual([path, 200, expect.stringContaining('The app')]);
    expect(page.headers.get('content-security-policy')).toBe("frame-ancestors 'self'");
  }
  expect((await get('/gone-1a2b.js', '*/*')).status).toBe(404);
});

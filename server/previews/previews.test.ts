import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { as, start, stopAll } from '../testClient';
import { fetchPage } from './fetchPage';
import { previewOf } from './preview';
import { isPublic } from './publicAddress';

afterEach(stopAll);

const HTML = `<head><title>Plain title</title><meta content="Soup &amp; bread" property="og:title">
<meta name='description' content='It&#39;s warm.'><meta property="og:image" content="/soup.jpg"></head>`;

test("returns the page's own preview data for a link, and rejects links that aren't public", async () => {
  const asked: string[] = [];
  const fake = async (url: string) => (asked.push(url), { url, html: HTML });
  const ann = await as('ann', await start({ fetchPage: fake }));
  const preview = (url: string, secret = '') => ann.get(`/api/elf/ogs?secret=${secret}&url=${encodeURIComponent(url)}`);

  const secret = ann.service.settings.ELF_SECRET;
  expect(await preview('https://food.example/a?b=1&c=2', secret)).toEqual({
    ograph: {
      ogTitle: 'Soup & bread',
      ogDescription: "It's warm.",
      ogUrl: 'https://food.example/a?b=1&c=2',
      ogImage: { url: 'https://food.example/soup.jpg' },
    },
  });
  expect((await preview('https://food.example/')).error).toBeDefined(); // without the access code
  for (const url of [
    'file:///etc/passwd',
    'http://127.0.0.1/',
    'http://[::1]/',
    'http://0x7f.1/',
    'http://a:b@food.example',
  ])
    expect([url, (await preview(url, secret)).error?.message]).toEqual([url, expect.stringContaining('public')]);
  expect(asked).toHaveLength(1);
});

test('parses unusual HTML, and stops reading long pages', () => {
  const ofHead = (head: string) => previewOf({ url: 'https://a.example/b', html: `<!doctype html><head>${head}` });
  expect(ofHead('<script>"<title>No</title>"</script><TITLE>1 &lt;\n  2 <b></TITLE><svg><title>Icon')).toEqual({
    ogTitle: '1 < 2 <b>',
    ogUrl: 'https://a.example/b',
  });
  expect(ofHead('<meta content="" property=og:title><meta name=Description content=Soup>')).toMatchObject({
    ogTitle: 'a.example',
    ogDescription: 'Soup',
  });
  // iPhones don't load insecure pictures.
  const { ogImage } = ofHead('<meta property="og:image" content="http://a.example/soup.jpg">');
  expect(ogImage).toEqual({ url: 'https://a.example/soup.jpg' });
  const begun = performance.now();
  for (const part of ['<meta ', '<meta a', '<p><div>', '<a>', '</title', '<title>&a', "<meta content='", '<!--', '<'])
    ofHead(part.repeat(1_000_000 / part.length));
  expect(performance.now() - begun).toBeLessThan(3000);
});

test.each([
  ['93.184.215.14', true],
  ['2606:2800:21f::1', true],
  ['10.1.2.3', false],
  ['169.254.169.254', false],
  ['::ffff:192.168.1.1', false],
  ['fd00::1', false],
  ['localhost', false],
])('tells whether the address %s is public: %s', (address, expected) => expect(isPublic(address)).toBe(expected));

test('refuses to connect to a host name that resolves to this computer', async () => {
  let asked = 0;
  const server = createServer((_, response) => void (asked++, response.end('secret')));
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  await expect(fetchPage(`http://localhost:${port}/`)).rejects.toThrow('public');
  expect(asked).toBe(0);
  server.close();
});

test('turns a URL into an item for lists, even if the page can’t be loaded', async () => {
  const fetchPage = async (url: string) => {
    if (url.includes('away')) throw new Error('offline');
    return { url, html: HTML };
  };
  const ann = await as('ann', await start({ fetchPage, site: 'public' }));
  const found = async (searchText: string) => (await ann.post('/api/find/Misc', { options: { searchText } })).items;
  const [soup] = await found(' food.example/soup ');
  expect(soup).toMatchObject({ title: 'Soup & bread', url: 'https://food.example/soup', categories: ['Misc'] });
  const closed = 'away.example/K%C3%B6ln/über?a=1&lt=2';
  expect(await found(closed)).toMatchObject([{ title: closed }]);
  expect(await found('soup')).toEqual([]);
  const { list } = await ann.post('/api/lists', { list: { title: 'Soups', categories: ['Misc'] }, items: [soup] });
  expect(list.items).toMatchObject([{ title: 'Soup & bread', url: 'https://food.example/soup' }]);
  // Messengers show the item's title for a shared link.
  const shared = await fetch(`${ann.service.url}/Misc/${soup.thirdPartyId}`, { headers: { accept: 'text/html' } });
  expect(await shared.text()).toContain('content="Soup &amp; bread"');
});

import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { CLIENT_ID, identityProvider, localIssuers } from './identityProvider';
import { SigningKey } from './SigningKey';
import { providerCheck, verifyIdToken } from './verify';

let server: Server;
let url = '';

beforeAll(async () => {
  const identity = identityProvider({ url: () => url, password: 'right' });
  server = createServer(async (request, response) => {
    if (!(await identity(request, response))) response.writeHead(404).end('not mine');
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => server.close());

const request = {
  client_id: CLIENT_ID,
  redirect_uri: 'korvanta://signed-in',
  response_type: 'token id_token',
  nonce: 'n1',
  state: 's1',
};
const consent = { ...request, person: 'ann', password: 'right', answer: 'allow' };

const post = (form: Record<string, string>, provider = 'facebook') =>
  fetch(`${url}/identity/${provider}/authorize`, {
    method: 'POST',
    body: new URLSearchParams(form),
    redirect: 'manual',
  });

async function signIn(form: Record<string, string> = consent) {
  const response = await post(form);
  const target = response.headers.get('location') ?? '';
  expect(target.startsWith('korvanta://signed-in#')).toBe(true);
  return Object.fromEntries(new URLSearchParams(target.split('#')[1])) as Record<string, string>;
}

test("issues tokens for the user's identity and friends after consent", async () => {
  const answer = await signIn();
  expect(answer.state).toBe('s1');
  const claims = await verifyIdToken(answer.id_token!, localIssuers(url).facebook!, 'n1');
  expect(claims).toMatchObject({ sub: 'facebook-ann', email: 'ann@korvanta.example', given_name: 'Ann' });

  const friends = (token?: string) =>
    fetch(`${url}/identity/facebook/graph/me/friends`, { headers: { authorization: `Bearer ${token}` } });
  const { data } = (await (await friends(answer.access_token)).json()) as { data: { id: string }[] };
  expect(data.map(({ id }) => id)).toEqual(['facebook-ben', 'facebook-cleo', 'facebook-wren']);
  expect((await friends(answer.id_token)).status).toBe(401); // ID tokens must not give access to friends
});

test('issues no token without consent or password', async () => {
  expect(await signIn({ ...consent, answer: 'deny' })).toEqual({ error: 'access_denied', state: 's1' });
  const refused = await post({ ...consent, password: 'wrong' });
  expect([refused.status, refused.headers.get('location')]).toEqual([403, null]);
  expect(await refused.text()).toContain('The password is wrong.');
});

test.each([
  ['another site', { redirect_uri: 'https://evil.example/' }],
  ['a script', { redirect_uri: 'javascript:alert(1)//korvanta://' }],
  ['an unknown app', { client_id: 'other' }],
  ['a request that could be replayed', { nonce: '' }],
  ['a response type that the real provider lacks', { response_type: 'code id_token' }],
])('issues no tokens for %s', async (_name, change) => {
  const response = await post({ ...consent, ...change });
  expect([response.status, response.headers.get('location')]).toEqual([400, null]);
});

test('escapes URL parameters on the consent page', async () => {
  const query = new URLSearchParams({ ...request, state: '"><script>alert(1)</script>' });
  const page = await (await fetch(`${url}/identity/google/authorize?${query}`)).text();
  expect(page).toContain('Ann Lindqvist');
  expect(page).not.toContain('<script>');
});

describe('checking a token', () => {
  const check = providerCheck(() => localIssuers(url));
  const now = Date.now() / 1000;
  const claims = () => ({
    iss: `${url}/identity/facebook`,
    aud: CLIENT_ID,
    sub: 'facebook-ann',
    exp: now + 60,
    iat: now,
    nonce: 'n1',
  });

  test('rejects a token that was issued for another id, provider or request', async () => {
    const { id_token: token = '' } = await signIn();
    expect(await check({ provider: 'facebook', id: 'facebook-ann', token })).toBe(true);
    expect(await check({ provider: 'facebook', id: 'facebook-ben', token })).toBe(false);
    expect(await check({ provider: 'google', id: 'facebook-ann', token })).toBe(false);
    expect(await check({ provider: 'constructor', id: 'facebook-ann', token })).toBe(false);
    expect(await verifyIdToken(token, localIssuers(url).facebook!, 'another')).toBeUndefined();
  });

  test('rejects a token that was changed, unsigned or signed with another key', async () => {
    const { id_token: token = '' } = await signIn();
    const [head, , signature] = token.split('.');
    const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
    const kid = JSON.parse(Buffer.from(head!, 'base64url').toString()).kid as string;
    const forged = [
      `${head}.${encode({ ...claims(), sub: 'facebook-ben' })}.${signature}`,
      `${encode({ alg: 'none', kid })}.${encode(claims())}.`,
      new SigningKey().sign(claims()),
      'no token',
      '',
    ];
    for (const text of forged)
      expect(await check({ provider: 'facebook', id: 'facebook-ann', token: text })).toBe(false);
  });
});

test('rejects a token with wrong claims, even if its signature is valid', async () => {
  const key = new SigningKey();
  const issuer = 'https://provider.example';
  const answers: Record<string, unknown> = {
    [`${issuer}/.well-known/openid-configuration`]: { jwks_uri: `${issuer}/keys` },
    [`${issuer}/keys`]: { keys: [key.published] },
  };
  const real = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address) => Response.json(answers[String(address)]));
  const now = Date.now() / 1000;
  const good = { iss: issuer, aud: 'app', sub: '1', exp: now + 60, iat: now };
  const accepts = async (claims: object) =>
    !!(await verifyIdToken(key.sign({ ...claims }), { issuer, audience: ['app'] }));
  expect(await accepts(good)).toBe(true);
  expect(await accepts({ ...good, aud: ['x', 'app'] })).toBe(true);
  const bad = [
    { aud: 'other app' },
    { iss: 'https://other.example' },
    { exp: now - 3600 },
    { exp: undefined },
    { iat: now + 3600 },
  ];
  for (const change of bad) expect(await accepts({ ...good, ...change })).toBe(false);
  real.mockRestore();
});

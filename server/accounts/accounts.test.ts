import { WebSocket } from 'ws';
import type { MessageRecord } from '../data/types';
import { as, start, stopAll, TestClient } from '../testClient';
import * as tries from './Tries';

afterEach(stopAll);

const zoe = {
  firstName: 'Zoe',
  lastName: 'Quill',
  email: 'zoe@example.com',
  password: 'long enough',
  userCreatedVia: 'email',
};

/**
 * Sends 30 simultaneous guesses from another IP address. Resolves as soon as the server rejects one because there were
 * too many.
 */
async function guess(send: () => Promise<{ error?: { message: string } }>) {
  const elsewhere = jest.spyOn(tries, 'senderOf').mockReturnValue('10.0.0.9');
  const isRefused = async () => /Too many/.test((await send()).error!.message) || Promise.reject(new Error('Read.'));
  await Promise.any(Array.from({ length: 30 }, isRefused));
  elsewhere.mockRestore();
}

describe('signing up by email', () => {
  test("creates an account that still needs onboarding, and doesn't return the password", async () => {
    const client = new TestClient(await start());
    const { user, authToken } = await client.post('/api/users?locale=en-US', { user: zoe, createHandle: true });
    expect(user).toMatchObject({
      firstName: 'Zoe',
      handle: 'zoequill',
      followers: [],
      notificationCounter: 0,
      appSessionNumber: 1,
    });
    expect(user).not.toHaveProperty('interestProfile');
    expect(JSON.stringify(user)).not.toContain(zoe.password);
    expect(authToken).toHaveLength(43);
  });

  test.each(['Shital', 'Niggli', 'Faggin'])('accepts the name %s', async (lastName) => {
    const client = new TestClient(await start());
    expect((await client.post('/api/users', { user: { ...zoe, lastName } })).user).toMatchObject({ lastName });
  });

  test.each([
    ['Łukasz', 'Søgård', 'lukaszsogard'],
    ['Đặng', 'Thị Minh', 'dangthiminh'],
    ['李', '娜', 'reader'],
  ])('turns the name %s %s into the username %s', async (firstName, lastName, handle) => {
    const client = new TestClient(await start());
    expect((await client.post('/api/users', { user: { ...zoe, firstName, lastName } })).user.handle).toBe(handle);
  });

  test.each([
    ['a taken email address in capital letters', { email: 'ANN@korvanta.example' }, 1011],
    ['an invalid email address', { email: 'zoe@example' }, 1000],
    ['a short password', { password: ' 1234567' }, 1000],
    ['a profane name', { lastName: 'Shithead' }, 1026],
    ['a profane email address', { email: 'shithead@example.com' }, 1026],
    ['no first name', { firstName: '  ' }, 1000],
    ["a provider's id without its proof", { googleId: 'google-ann' }, 1000],
  ])('rejects a sign-up with %s', async (_, change, code) => {
    const client = new TestClient(await start());
    const { error, user } = await client.post('/api/users', { user: { ...zoe, ...change } });
    expect(error?.code).toBe(code);
    expect(user).toBeUndefined();
  });
});

test('gives the same response for an unknown email address and a wrong password, and delays only the sender who guesses', async () => {
  const service = await start();
  const client = new TestClient(service);
  const wrong = await client.signIn('ann', 'guess');
  expect(await client.signIn('nobody', 'guess')).toEqual(wrong);

  const stranger = new TestClient(service);
  await guess(() => stranger.signIn('ann', 'guess'));
  const begun = Date.now();
  expect((await client.signIn('ann')).user.handle).toBe('ann');
  expect(Date.now() - begun).toBeLessThan(900);
});

test('accepts an emailed code for only one password change, which ends the old sessions', async () => {
  const service = await start();
  const phone = await as('ann', service);
  const client = new TestClient(service);
  const { user } = await client.get('/api/users/forgotpassword/ann@korvanta.example');
  expect(user).toEqual({ _id: phone.id });
  await client.get('/api/users/forgotpassword/ann@korvanta.example'); // requested again within a minute
  const [first, again] = service.outbox;
  expect(again?.code).toBe(first?.code);

  const change = (authCode?: string) =>
    client.post(`/api/users/updatepassword/${user._id}`, { authCode, password: 'brand new one' });
  expect((await change('000000x')).error).toBeDefined();
  expect(
    (await client.post(`/api/users/validateauthcode/${user._id}`, { authCode: first?.code })).error,
  ).toBeUndefined();
  expect((await change(first?.code)).error).toBeUndefined();
  expect((await change(first?.code)).error).toBeDefined();

  expect((await phone.get('/api/preferences')).error?.code).toBe(4377);
  expect((await client.signIn('ann')).error).toBeDefined();
  expect((await client.signIn('ann', 'brand new one')).user._id).toBe(phone.id);
});

test('revokes the token and closes the sockets of a device that is signed out', async () => {
  const service = await start();
  const ask = service.world.asks.first(({ club, networkType }) => !club && networkType === 'korvanta')!;
  const device = async () => {
    const client = await as('ann', service);
    const { accessToken } = await client.post(`/api/connect/ask/${ask._id}`);
    const line = new WebSocket(`${service.url.replace('http', 'ws')}/hub/?access_token=${accessToken}`);
    await new Promise((resolve) => line.on('open', resolve));
    line.send('{}\u001e');
    await new Promise((resolve) => line.once('message', resolve));
    const isIn = async () => !(await client.get('/api/preferences')).error && line.readyState === WebSocket.OPEN;
    return Object.assign(client, { isIn, closed: new Promise((resolve) => line.on('close', resolve)) });
  };
  const [phone, tablet, laptop] = [await device(), await device(), await device()];
  const who = async () => [await phone.isIn(), await tablet.isIn(), await laptop.isIn()];

  expect(await new TestClient(service).post('/api/users/signout', { authToken: laptop.token })).toEqual({
    success: true,
  });
  await laptop.closed;
  expect(await who()).toEqual([true, true, false]);
  const change = { oldPassword: 'korvanta-test', newPassword: 'brand new one' };
  await phone.post(`/api/users/update/password/${phone.id}`, change);
  await tablet.closed;
  expect(await who()).toEqual([true, false, false]);
});

test('rejects the code of a linked television after a password change, even if the code has not expired yet', async () => {
  const ann = await as('ann');
  const television = new TestClient(ann.service);
  const device = { deviceId: 'den', deviceName: 'Den' };
  const { authCode } = await television.post('/api/tv/generate/authcode', device);
  await ann.get(`/api/tv/activate/${authCode}?type=App`);
  const enter = () => television.post('/api/tv/authenticate', { authCode, ...device });
  expect((await enter()).user._id).toBe(ann.id);
  const change = { oldPassword: 'korvanta-test', newPassword: 'a new password' };
  await ann.post(`/api/users/update/password/${ann.id}`, change);
  expect((await enter()).error?.message).toBe('This code is not valid.');
});

test('tells users who signed up with Apple how to set a password when they try to change it', async () => {
  const service = await start();
  const ann = await as('ann', service);
  service.world.secrets.delete(ann.id);
  const change = () =>
    ann.post(`/api/users/update/password/${ann.id}`, { oldPassword: 'any', newPassword: 'a new one' });
  expect((await change()).error?.message).toMatch('Forgot Password?');

  const client = new TestClient(service);
  const { user } = await client.get('/api/users/forgotpassword/ann@korvanta.example');
  const { code } = service.outbox[0]!;
  await client.post(`/api/users/updatepassword/${user._id}`, { authCode: code, password: 'a first one' });
  const { authToken } = await client.post('/api/users/login', {
    email: 'ann@korvanta.example',
    password: 'a first one',
  });
  expect(authToken).toBeDefined();
});

test('ends a session after a year without use', async () => {
  const ann = await as('ann');
  const begin = Date.now();
  const now = jest.spyOn(Date, 'now');
  const isIn = async (day: number) => {
    now.mockReturnValue(begin + day * 86_400_000);
    return !(await ann.get('/api/preferences')).error;
  };
  expect([await isIn(300), await isIn(600), await isIn(966)]).toEqual([true, true, false]);
  now.mockRestore();
});

test('invalidates a code that was mailed to a previous email address', async () => {
  const service = await start();
  const ann = await as('ann', service);
  await ann.get('/api/users/forgotpassword/ann@korvanta.example');
  await ann.post(`/api/users/update/email/${ann.id}`, { email: 'lindqvist@korvanta.example' });
  const { code } = service.outbox[0]!;
  expect((await ann.post(`/api/users/validateauthcode/${ann.id}`, { authCode: code })).error).toBeDefined();
});

test("invalidates a code after 15 minutes, but not because of another sender's wrong guesses", async () => {
  const service = await start();
  const client = new TestClient(service);
  const { user } = await client.get('/api/users/forgotpassword/ann@korvanta.example');
  const code = service.outbox[0]!.code;
  const check = (authCode?: string) => client.post(`/api/users/validateauthcode/${user._id}`, { authCode });
  await guess(() => check('wrong'));
  expect((await check(code)).error).toBeUndefined();
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 16 * 60_000);
  expect((await check(code)).error?.message).toMatch(/not valid/);
  later.mockRestore();
});

test('creates a new account for a user who deleted the old one and signs in with the same provider', async () => {
  const service = await start({ verify: async () => true });
  const client = new TestClient(service);
  const wren = { firstName: 'Wren', googleId: 'google-wren', googleToken: 'proof', userCreatedVia: 'google' };
  const { user, authToken } = await client.post('/api/users', { user: wren });
  client.token = authToken;
  await client.call('DELETE', `/api/users/delete/${user._id}`);
  client.token = '';
  expect((await client.post('/api/users/from/googleids', { googleIds: ['google-wren'] })).users).toEqual([]);
  expect((await client.post('/api/users', { user: wren })).user._id).not.toBe(user._id);
});

test("links a provider's account to one user only, and ignores an email address that the provider hasn't confirmed", async () => {
  const service = await start({ verify: async () => true });
  const client = new TestClient(service);
  const wren = { firstName: 'Wren', email: 'victim@example.com', googleId: 'google-wren', googleToken: 'proof' };
  expect((await client.post('/api/users', { user: wren })).user.email).toBe('');
  const ben = await as('ben', service);
  const link = (googleId: string) => ben.put(`/api/users/${ben.id}`, { user: { googleId, googleToken: 'proof' } });
  expect((await link('google-wren')).error).toBeDefined();
  expect((await link('google-ben')).user.googleId).toBe('google-ben');
  expect((await link('google-ben')).error).toBeUndefined();
});

test('rejects the requests of suspended users, but lets them appeal', async () => {
  const emil = await as('emil');
  expect((await emil.get('/api/preferences')).error?.code).toBe(1028);
  expect(await emil.post('/api/content/appeal/suspension', { appeal: { message: 'Sorry' } })).toEqual({
    success: true,
  });
});

test('rejects usernames that are taken, reserved or invalid, and a second change', async () => {
  const ann = await as('ann');
  const rename = async (handle: string) => !(await ann.put(`/api/users/${ann.id}`, { user: { handle } })).error;
  const refused = ['BEN', '..', 'ann.', 'Owner', 'two words', 'a/b'];
  for (const handle of refused) expect([handle, await rename(handle)]).toEqual([handle, false]);
  const isFree = async (handle: string) => !(await ann.get(`/api/users/handle/available/${handle}`)).error;
  expect([await isFree('Ann'), await isFree('Ben')]).toEqual([true, false]);
  expect(await rename('ann-l.2_b')).toBe(true);
  await ann.put(`/api/users/${ann.id}`, { user: { handleLocked: false } });
  expect(await rename('annika')).toBe(false);
});

test('finds users by their former username, which nobody else can take', async () => {
  const service = await start();
  const [ann, ben] = [await as('ann', service), await as('ben', service)];
  const rename = (who: TestClient, handle: string) =>
    who.put(`/api/users/${who.id}`, { user: { handle, handleLocked: true } });
  const { shareName } = service.world.clubs.first(({ name }) => name === 'Porch Readers')!;
  expect((await rename(ann, 'annika')).user.handle).toBe('annika');
  expect((await ben.get('/api/users/ann?fields=handle')).user.handle).toBe('annika');
  const page = await fetch(`${service.url}/groupinvites/${shareName}/byuser/ann`, { redirect: 'manual' });
  expect(page.headers.get('location')).toContain(`/${ann.id}/${shareName}`);
  expect((await rename(ben, 'ann')).error).toBeDefined();
});

test('tells Facebook friends only once that a new user has joined', async () => {
  const client = await as('ann');
  const { world } = client.service;
  const ben = world.users.first(({ handle }) => handle === 'ben')!;
  world.users.get(client.id)!.facebookId = 'ann at Facebook';
  ben.facebookId = 'ben at Facebook';
  for (const notifyFriends of [false, true, true])
    await client.post(`/api/users/from/facebookids?notifyFriends=${notifyFriends}`, { facebookIds: ben.facebookId });
  const isNews = ({ action }: MessageRecord) => action === 'misc.NOTIFY_FB_FRIENDS';
  expect(world.messagesBySenderAndReader.get(`${client.id} ${ben._id}`).filter(isNews)).toHaveLength(1);
});

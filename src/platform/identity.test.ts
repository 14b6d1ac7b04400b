import * as WebBrowser from 'expo-web-browser';
import { http } from './http';
import { identity, NoPersonError, SignedOutError } from './identity';
import { secretStore } from './secretStore';

jest.mock('./settings', () => ({
  settings: { HOST: 'https://app.example', IDENTITY_URL: '', GOOGLE_CLIENT_ID_WEB: 'id' },
}));

const encode = (claims: object) => Buffer.from(JSON.stringify(claims)).toString('base64url');

/** A provider that signs the user in. `state` replaces the request's state in the response. */
const provider = (state?: string) =>
  jest.spyOn(WebBrowser, 'openAuthSessionAsync').mockImplementation(async (url, back) => {
    const asked = new URL(url).searchParams;
    const token = `x.${encode({ sub: 'ann', nonce: asked.get('nonce') })}.x`;
    return { type: 'success', url: `${back}#state=${state ?? asked.get('state')}&id_token=${token}` };
  });

test('redirects to a web page on phones, and closes the sheet at the app’s own URL', async () => {
  const opened = provider();
  expect(await identity.signIn('google')).toMatchObject({ id: 'ann' });
  const [url, back] = opened.mock.calls[0]!;
  expect(new URL(url).searchParams.get('redirect_uri')).toBe('https://app.example/signed-in/app');
  expect(back).toMatch(/:\/\/.*signed-in$/);
});

test('rejects the response to another request', async () => {
  provider('another');
  await expect(identity.signIn('google')).rejects.toThrow(NoPersonError);
});

test('asks the user to sign in again once the social network rejects the token', async () => {
  await secretStore.set('graphToken', 'expired');
  const rejection = { status: 400, json: async () => ({ error: { code: 190 } }) } as Response;
  const sent = jest.spyOn(http, 'send').mockResolvedValue(rejection);
  for (let attempt = 0; attempt < 2; attempt++)
    await expect(identity.graph('me/friends')).rejects.toThrow(SignedOutError);
  expect(sent).toHaveBeenCalledTimes(1);
});

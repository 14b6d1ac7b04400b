import * as WebBrowser from 'expo-web-browser';
import { identity, NoPersonError } from './identity';

jest.mock('./settings', () => ({
  settings: { HOST: 'https://app.example', IDENTITY_URL: '', GOOGLE_CLIENT_ID_WEB: 'id' },
}));

const encode = (claims: object) => Buffer.from(JSON.stringify(claims)).toString('base64url');

/** A provider that knows the user; `state` is what it sends back in place of the request's. */
const provider = (state?: string) =>
  jest.spyOn(WebBrowser, 'openAuthSessionAsync').mockImplementation(async (url, back) => {
    const asked = new URL(url).searchParams;
    const token = `x.${encode({ sub: 'ann', nonce: asked.get('nonce') })}.x`;
    return { type: 'success', url: `${back}#state=${state ?? asked.get('state')}&id_token=${token}` };
  });

test('on a phone the provider answers to a web address, and the sheet closes at the app’s own', async () => {
  const opened = provider();
  expect(await identity.signIn('google')).toMatchObject({ id: 'ann' });
  const [url, back] = opened.mock.calls[0]!;
  expect(new URL(url).searchParams.get('redirect_uri')).toBe('https://app.example/signed-in/app');
  expect(back).toMatch(/:\/\/.*signed-in$/);
});

test('an answer to another request is refused', async () => {
  provider('another');
  await expect(identity.signIn('google')).rejects.toThrow(NoPersonError);
});

import { createHash, timingSafeEqual } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { senderOf, Tries } from '../accounts/Tries';
import { answer, answerJson } from './answers';
import { consentPage } from './consentPage';
import { PEOPLE, subjectOf, type Person } from './people';
import { SigningKey } from './SigningKey';
import { answerGraph } from './socialGraph';
import type { Issuer } from './verify';

export const CLIENT_ID = 'korvanta';
export const PROVIDERS = ['google', 'facebook', 'apple'];

const ID_TOKEN_S = 3600;
const GRAPH_TOKEN_S = 60 * 24 * 3600;
const MAX_FORM_LENGTH = 20_000;
/** URL schemes of the app. Tokens are sent only to these, and to pages of this service or machine. */
const OWN_SCHEMES = new Set(['korvanta:', 'vorlin:']);
const OWN_HOSTS = new Set(['localhost', '127.0.0.1']);

export interface Options {
  /** The service's URL, known once it is listening. */
  url: () => string;
  /** Password of all accounts at the provider. */
  password: string;
}

function mayReturnTo(address: string, ownHost = '') {
  if (!URL.canParse(address)) return false;
  const { protocol, host, hostname } = new URL(address);
  return OWN_SCHEMES.has(protocol) || (protocol === 'http:' && (OWN_HOSTS.has(hostname) || host === ownHost));
}

/** Returns the response types that include an ID token, spelled as in the real provider's documentation. */
const responseTypesOf = (provider: string) =>
  provider === 'apple' ? ['code id_token'] : ['id_token', 'token id_token'];

/** Returns why a sign-in request is invalid, or undefined. Never redirect to the URL in an invalid request. */
function faultOf(provider: string, request: URLSearchParams, ownHost?: string) {
  if (request.get('client_id') !== CLIENT_ID) return 'Unknown app.';
  if (!mayReturnTo(request.get('redirect_uri') ?? '', ownHost)) return 'The answer may not be sent there.';
  if (!responseTypesOf(provider).includes(request.get('response_type') ?? '')) return 'Unknown response type.';
  return request.get('nonce') ? undefined : 'The nonce is missing.';
}

async function readForm(request: IncomingMessage) {
  let text = '';
  for await (const part of request) {
    text += part;
    if (text.length > MAX_FORM_LENGTH) throw new URIError('The form is too large.');
  }
  return new URLSearchParams(text);
}

const digest = (text: string) => createHash('sha256').update(text).digest();

/**
 * Creates a local sign-in provider: OpenID Connect with ID tokens, and a small social network. The returned function
 * handles requests under "/identity/", and resolves to false for all others. To use it, set the web app's
 * `IDENTITY_URL` to "/identity", and pass `localIssuers` to `providerCheck`, which checks the tokens.
 */
export function identityProvider({ url, password }: Options) {
  const key = new SigningKey();
  const tries = new Tries();

  const isPassword = (text: string) => timingSafeEqual(digest(text), digest(password));
  const now = () => Math.floor(Date.now() / 1000);

  function tokensFor(issuer: string, provider: string, person: Person, request: URLSearchParams) {
    const { firstName, lastName, email } = person;
    const common = { iss: issuer, sub: subjectOf(provider, person), iat: now() };
    const name = `${firstName} ${lastName}`;
    const idToken = key.sign({
      ...common,
      aud: CLIENT_ID,
      exp: now() + ID_TOKEN_S,
      nonce: request.get('nonce'),
      email,
      email_verified: true,
      name,
      given_name: firstName,
      family_name: lastName,
    });
    const wantsGraph = request.get('response_type')!.split(' ').includes('token');
    return {
      id_token: idToken,
      ...(wantsGraph && {
        access_token: key.sign({ ...common, aud: 'graph', exp: now() + GRAPH_TOKEN_S }),
        token_type: 'Bearer',
        expires_in: String(GRAPH_TOKEN_S),
      }),
    };
  }

  async function authorize(
    provider: string,
    request: IncomingMessage,
    response: ServerResponse,
    query: URLSearchParams,
  ) {
    const form = request.method === 'POST' ? await readForm(request) : undefined;
    const asked = form ?? query;
    const fault = faultOf(provider, asked, request.headers.host);
    if (fault) return answer(response, 400, 'text/plain', fault);

    const carried = new URLSearchParams(
      ['client_id', 'redirect_uri', 'response_type', 'nonce', 'state', 'scope'].flatMap((name) =>
        asked.has(name) ? [[name, asked.get(name)!]] : [],
      ),
    );
    const back = (values: Record<string, string>) => {
      const fragment = new URLSearchParams({ ...values, state: asked.get('state') ?? '' });
      response
        .writeHead(303, { location: `${asked.get('redirect_uri')}#${fragment}`, 'cache-control': 'no-store' })
        .end();
      return true;
    };
    const ask = (error?: string) =>
      answer(response, error ? 403 : 200, 'text/html', consentPage(provider, carried, error));

    if (!form) return ask();
    if (form.get('answer') !== 'allow') return back({ error: 'access_denied' });
    const sender = senderOf(request);
    try {
      await tries.begin(sender, provider);
    } catch (problem) {
      return ask((problem as Error).message);
    }
    const person = PEOPLE.find((one) => one.key === form.get('person'));
    if (!person || !isPassword(form.get('password') ?? '')) return ask('The password is wrong.');
    tries.clear(sender, provider);
    return back(tokensFor(`${url()}/identity/${provider}`, provider, person, carried));
  }

  return async (request: IncomingMessage, response: ServerResponse): Promise<boolean> => {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
    const [, provider = '', path = ''] = /^\/identity\/(\w+)\/(.+)$/.exec(pathname) ?? [];
    if (!PROVIDERS.includes(provider)) return false;
    const issuer = `${url()}/identity/${provider}`;
    if (path === 'authorize') return authorize(provider, request, response, searchParams);
    if (path === 'keys') return answerJson(response, 200, { keys: [key.published] });
    if (path.startsWith('graph/')) return answerGraph(key, provider, path.slice('graph/'.length), request, response);
    if (path !== '.well-known/openid-configuration') return answerJson(response, 404, { error: 'not_found' });
    return answerJson(response, 200, {
      issuer,
      authorization_endpoint: `${issuer}/authorize`,
      jwks_uri: `${issuer}/keys`,
      response_types_supported: responseTypesOf(provider),
      subject_types_supported: ['public'],
      id_token_signing_alg_values_supported: ['ES256'],
      scopes_supported: ['openid', 'profile', 'email'],
    });
  };
}

export const localIssuers = (serviceUrl: string): Record<string, Issuer> =>
  Object.fromEntries(
    PROVIDERS.map((provider) => [provider, { issuer: `${serviceUrl}/identity/${provider}`, audience: [CLIENT_ID] }]),
  );

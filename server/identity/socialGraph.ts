import type { IncomingMessage, ServerResponse } from 'node:http';
import { bearer } from '../http/bearer';
import { answerJson } from './answers';
import { PEOPLE, subjectOf, type Person } from './people';
import type { SigningKey } from './SigningKey';

/** The social network's API. With an access token, "me" returns the user, and "me/friends" their friends. */
export function answerGraph(
  key: SigningKey,
  provider: string,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const claims = key.read(bearer(request) ?? '');
  const person = PEOPLE.find((one) => subjectOf(provider, one) === claims?.sub);
  if (!person || claims?.aud !== 'graph' || Number(claims.exp) < Date.now() / 1000) {
    return answerJson(response, 401, { error: { code: 190, message: 'The access token is not valid.' } });
  }
  const profile = (one: Person) => ({
    id: subjectOf(provider, one),
    name: `${one.firstName} ${one.lastName}`,
    first_name: one.firstName,
    last_name: one.lastName,
  });
  if (path === 'me') return answerJson(response, 200, { ...profile(person), email: person.email });
  if (path === 'me/friends') {
    const data = PEOPLE.filter((one) => person.friends.includes(one.key)).map(profile);
    return answerJson(response, 200, { data, summary: { total_count: data.length } });
  }
  return answerJson(response, 404, { error: { code: 803, message: 'There is no such thing.' } });
}

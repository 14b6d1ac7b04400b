import { createHash } from 'node:crypto';
import { openSession } from '../accounts/sessions';
import { pack, unpack } from '../data/packed';
import { MAX_ID_LENGTH } from '../data/shapes';
import type { UserRecord } from '../data/types';
import { firstOf } from '../records/pages';
import type { Service } from '../Service';
import { Problem } from './Problem';

/** The response to a write. After a sign-in, it contains a token. */
type Answer = { user?: UserRecord; authToken?: string };

/** The app may retry a write the next time it starts, up to a day later. */
const RESPONSE_LIFETIME_MS = 25 * 3_600_000;
/** Each write deletes at most this many expired responses, so that it stays fast. */
const MAX_EXPIRED = 10;
/** Maximum number of stored responses per user. Users send far fewer writes in a day. */
const MAX_ANSWERS = 500;
const MAX_SIGN_INS = 1000;
/** How long after a sign-up the app can retry it. */
const SIGN_UP_RETRY_MS = 3_600_000;

/** Anyone who knows the id of a sign-up could sign in to its account, so store only a hash. */
const nameOfSignUp = (name: string) => `sign-up ${createHash('sha256').update(name).digest('hex')}`;

/**
 * Applies each write only once, even if the app retries it because the response was lost. Retries get the stored
 * response. It is stored together with the write's changes, so this also works after a restart.
 */
export class Repeats {
  /** Writes in progress, and finished sign-ins, whose responses contain a token and are kept only in memory. */
  private readonly running = new Map<string, Promise<Answer>>();

  constructor(private readonly service: () => Pick<Service, 'world' | 'storage'>) {}

  /** Whether the write with this id is finished or in progress. */
  has = (id: string) =>
    [...this.running.keys(), ...this.service().world.answers.keys()].some((name) => name.endsWith(` ${id}`));

  once(userId: string | undefined, id: string, write: () => Answer | Promise<Answer>) {
    if (id.length > MAX_ID_LENGTH) throw new Problem('The id of this request is too long.');
    const name = `${userId} ${id}`;
    const { world, storage } = this.service();
    const { answers } = world;
    const stored = answers.get(name);
    if (stored) return JSON.parse(unpack(stored.json)) as Answer;
    const running = this.running.get(name);
    if (running) return running;
    const known = this.signedUp(name);
    if (known) return { user: { ...known }, authToken: openSession(world, known._id) };
    const began = new Date().toISOString();
    const answer = (async () => {
      const given = await write();
      if (given.authToken && given.user) {
        const { _id, createDate } = given.user;
        if (createDate >= began) this.store(nameOfSignUp(name), { signedUp: _id }, MAX_SIGN_INS);
        await storage.saved(); // throws if the session couldn't be stored, so that a retry creates a new one
        return given;
      }
      // Store nothing for users who have just deleted their account.
      if (!userId || world.users.has(userId)) this.store(name, given, userId ? MAX_ANSWERS : MAX_SIGN_INS);
      this.running.delete(name);
      return given;
    })();
    this.running.set(name, answer);
    // Forget failed writes, so that they can be retried.
    answer.catch(() => this.running.delete(name));
    const [oldest = ''] = this.running.keys();
    if (this.running.size > MAX_SIGN_INS) this.running.delete(oldest);
    return answer;
  }

  private store(name: string, answer: object, max: number) {
    const { answers, answersByUser } = this.service().world;
    const [oldest, ...others] = answersByUser.get(name.split(' ')[0]!);
    if (oldest && others.length + 1 >= max) answers.delete(oldest._id);
    const end = new Date(Date.now() - RESPONSE_LIFETIME_MS).toISOString();
    for (const { _id, date = '' } of firstOf(answers.values(), MAX_EXPIRED)) if (date < end) answers.delete(_id);
    answers.add({ _id: name, json: pack(JSON.stringify(answer)), date: new Date().toISOString() });
  }

  /**
   * If this sign-up created an account before the service restarted, returns that account, so that a retry signs in to
   * it. Otherwise, the retry would fail because the email address is taken.
   */
  private signedUp(name: string) {
    const { answers, users } = this.service().world;
    const { signedUp = '' } = JSON.parse(answers.get(nameOfSignUp(name))?.json ?? '{}') as { signedUp?: string };
    const user = users.get(signedUp);
    return user && Date.parse(user.createDate) > Date.now() - SIGN_UP_RETRY_MS ? user : undefined;
  }

  /** Discards the responses to a deleted user's sign-ins, which are only in memory. */
  forgetSignIns(userId: string) {
    for (const [name, answer] of this.running) {
      const check = ({ user }: Answer) => user?._id === userId && this.running.delete(name);
      void answer.then(check, () => {});
    }
  }
}

import { randomInt } from 'node:crypto';
import { openSession } from '../accounts/sessions';
import type { TvRecord } from '../data/liveTypes';
import type { World } from '../data/World';
import { type Call, me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { needed, text } from '../http/read';
import { ownUser } from '../records/users';

const CODE_LIFETIME_MS = 10 * 60_000;
/**
 * Maximum number of codes in use, out of 10,000. With more, a wrong code would too often belong to another television.
 */
const MAX_CODES = 1000;

const isValid = ({ createDate }: TvRecord) => Date.parse(createDate) > Date.now() - CODE_LIFETIME_MS;

/** Who requested a code (see `senderOf`), and when the television last asked whether the code was entered. */
const waits = new WeakMap<TvRecord, { sender: string; asked: number }>();
const waitOf = (television: TvRecord) => waits.get(television) ?? { sender: '', asked: 0 };

/**
 * Returns the code to discard when there are too many. Picks the sender with the most codes, and of those the code
 * whose television has been silent the longest.
 */
function leastMissed(all: TvRecord[]) {
  const senders = new Map<string, TvRecord[]>();
  for (const one of all) {
    const { sender } = waitOf(one);
    senders.set(sender, [...(senders.get(sender) ?? []), one]);
  }
  const [most = []] = [...senders.values()].sort((a, b) => b.length - a.length);
  return most.reduce((one, other) => (waitOf(other).asked < waitOf(one).asked ? other : one));
}

/** Returns an unused four-digit code. It is also part of the television's name on the network. */
function newCode({ televisions: waiting }: World, deviceId: string) {
  for (const one of waiting.all()) if (!isValid(one) || one.deviceId === deviceId) waiting.delete(one._id);
  if (waiting.size >= MAX_CODES) waiting.delete(leastMissed(waiting.all())._id);
  for (;;) {
    const code = String(randomInt(10_000)).padStart(4, '0');
    if (!waiting.has(code)) return code;
  }
}

function waiting(call: Call, code: string) {
  const found = call.service.world.televisions.get(code.trim());
  return found && isValid(found) ? found : undefined;
}

export const televisions = family({
  'POST tvAuthCodePath': (call) => {
    const { world } = call.service;
    const deviceId = needed(call.body.deviceId, 'The device', 200);
    const device = { deviceId, deviceName: text(call.body.deviceName).slice(0, 100) };
    const _id = newCode(world, deviceId);
    const television = world.televisions.add({ _id, ...device, createDate: new Date().toISOString() });
    waits.set(television, { sender: call.sender, asked: Date.now() });
    return { authCode: _id };
  },

  /**
   * The television polls this until its code is entered. Only the television that requested the code gets a session. It
   * can repeat the request if the response was lost.
   */
  'POST tvAuthenticatePath': (call) => {
    const { world } = call.service;
    const television = waiting(call, text(call.body.authCode));
    if (!television || television.deviceId !== text(call.body.deviceId)) throw new Problem('This code is not valid.');
    waits.set(television, { ...waitOf(television), asked: Date.now() });
    const user = world.users.get(television.userId ?? '');
    if (!user) throw new Problem('This code has not been activated yet.');
    return { user: ownUser(user), authToken: openSession(world, user._id) };
  },

  /** Activating a TV twice isn't an error, because users try again after a lost response. */
  'GET activateTvPath': async (call) => {
    const user = me(call);
    // Attempts are counted per sender, not per account, because anyone can create many accounts.
    await call.service.signInTries.begin(call.sender, 'television');
    const television = waiting(call, call.params.code ?? '');
    if (!television || (television.userId && television.userId !== user._id))
      throw new Problem('This code is no longer valid. Use the one that your TV shows now.');
    television.userId = user._id;
    return { success: true, deviceName: television.deviceName };
  },
});

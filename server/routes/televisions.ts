import { randomInt } from 'node:crypto';
import { openSession } from '../accounts/sessions';
import { type Call, me, type Routes } from '../http/Call';
import { Problem } from '../http/Problem';
import { needed, text } from '../http/read';

const VALID_MS = 10 * 60_000;
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const newCode = () => Array.from({ length: 6 }, () => LETTERS[randomInt(LETTERS.length)]).join('');

function waiting(call: Call, code: string) {
  const found = call.service.world.televisions.get(code.trim().toUpperCase());
  return found && Date.parse(found.createDate) > Date.now() - VALID_MS ? found : undefined;
}

/** Signing a television in with the phone. */
export const televisions: Routes = {
  'POST /api/tv/generate/authcode': (call) => {
    const { world } = call.service;
    const deviceId = needed(call.body.deviceId, 'The device', 200);
    const device = { deviceId, deviceName: text(call.body.deviceName).slice(0, 100) };
    return { authCode: world.televisions.add({ _id: newCode(), ...device, createDate: new Date().toISOString() })._id };
  },

  /** The television asks until somebody has entered its code; only the one that got the code gets the session. */
  'POST /api/tv/authenticate': (call) => {
    const { world } = call.service;
    const television = waiting(call, text(call.body.authCode));
    if (!television || television.deviceId !== text(call.body.deviceId)) throw new Problem('This code is not valid.');
    const user = world.users.get(television.userId ?? '');
    if (!user) throw new Problem('This code has not been activated yet.');
    world.televisions.delete(television._id);
    return { user: { ...user }, authToken: openSession(world, user._id) };
  },

  /** Sent again after a lost answer, it is no error. */
  'GET /api/tv/activate/:code': (call) => {
    const { signInTries } = call.service;
    const user = me(call);
    const name = `television of ${user._id}`;
    signInTries.check(name);
    const television = waiting(call, call.params.code ?? '');
    if (!television || (television.userId && television.userId !== user._id)) {
      signInTries.fail(name);
      throw new Problem('This code is not valid.');
    }
    television.userId = user._id;
    return { success: true, deviceName: television.deviceName };
  },
};

import { signIn } from '@/api/users/signIn';
import { KVLogger } from '@/core/KVLogger';
import { secretStore } from '@/platform/secretStore';
import { pendingWrites } from '@/session/pendingWrites';

const KEY = 'endedTokens';
/** Maximum number of stored tokens. If there are more, the oldest are dropped and stay valid until they expire. */
const MAX_TOKENS = 5;

const read = async () => (await secretStore.get(KEY))?.split('\n') ?? [];

let lastChange: Promise<unknown> = Promise.resolve();

function change(edit: (tokens: string[]) => string[]) {
  const run = async () => {
    const tokens = edit(await read()).slice(-MAX_TOKENS);
    await (tokens.length ? secretStore.set(KEY, tokens.join('\n')) : secretStore.remove(KEY));
  };
  lastChange = lastChange.then(run).catch(KVLogger.logError);
}

function send(token: string) {
  signIn.signOut(token, (error) => {
    if (!error || !pendingWrites.isOutcomeUnknown(error)) change((tokens) => tokens.filter((one) => one !== token));
  });
}

/**
 * Tokens of ended sessions. Stored until the server has revoked them, because it may be unreachable during the sign-out
 * and a stolen token would still work.
 */
export const endedTokens = {
  add(token: string) {
    change((tokens) => [...tokens, token]);
    send(token);
  },

  resend() {
    void lastChange
      .then(read)
      .then((tokens) => tokens.forEach(send))
      .catch(KVLogger.logError);
  },
};

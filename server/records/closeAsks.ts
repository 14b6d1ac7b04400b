import { assign } from '../data/assign';
import type { AskRecord } from '../data/types';
import type { World } from '../data/World';
import { notify } from './messages';

/** Asks close after this time, except those in private groups. `ShareAskModal` in the app also says "seven days". */
const ASK_LIFETIME_MS = 7 * 24 * 3_600_000;

/** Closes an ask and thanks everyone who has suggested something, or voted in a poll. */
export function closeAsk(world: World, ask: AskRecord) {
  if (!ask.open) return;
  const { _id, owner, poll } = ask;
  assign(ask, { open: false, lastUpdateDate: new Date().toISOString() });
  const helpers = new Set(
    world.suggestionsByAsk.get(_id, ({ archived }) => !archived).flatMap((one) => (poll ? one.likes : one.suggestedBy)),
  );
  for (const to of helpers)
    notify(world, { from: owner, to, action: 'ask.ENDED_FOR_CONTRIBUTOR', about: `ask/${_id}` });
}

export function closeOldAsks(world: World) {
  const end = new Date(Date.now() - ASK_LIFETIME_MS).toISOString();
  const isOver = ({ open, createDate, club }: AskRecord) =>
    open && createDate <= end && !world.clubs.get(club ?? '')?.isPrivate;
  for (const ask of world.asks.where(isOver)) closeAsk(world, ask);
}

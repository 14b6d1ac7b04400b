import { type Call, me, type Routes } from '../http/Call';
import { findAsk } from '../records/asks';

export const roomOfAsk = (askId: string) => `ask/${askId}`;

/** Tells everybody who looks at an ask, except who did it, what has happened to it. */
export function announceInAsk(call: Call, askId: string, name: string, data: object) {
  const { hub } = call.service;
  const others = hub.present(roomOfAsk(askId)).filter((id) => id !== me(call)._id);
  if (others.length) hub.push(roomOfAsk(askId), 'askUpdate', { name: `global.${name}`, data }, others);
}

/** The way to the pushed changes of an ask. */
export const liveAsks: Routes = {
  'POST streamLiveAskPath': (call) => {
    const { _id } = findAsk(call.service.world, call.params.askId ?? '', me(call));
    return call.service.hub.admit(call, roomOfAsk(_id));
  },
};

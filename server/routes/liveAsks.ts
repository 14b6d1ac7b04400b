import { type Call, me, type Routes } from '../http/Call';
import { findAsk } from '../records/asks';
import { visibleTo, type VisibleWorld } from '../records/visible';

export const roomOfAsk = (askId: string) => `ask/${askId}`;

/** Tells everybody who looks at an ask and still may, except who did it, what has happened to it. */
export function announceInAsk(call: Call, askId: string, name: string, dataFor: (visible: VisibleWorld) => object) {
  const { hub, world } = call.service;
  for (const id of new Set(hub.present(roomOfAsk(askId)))) {
    const visible = visibleTo(world, world.users.get(id) ?? null);
    if (id === me(call)._id || !visible.asks.has(askId)) continue;
    hub.push(roomOfAsk(askId), 'askUpdate', { name: `global.${name}`, data: dataFor(visible) }, [id]);
  }
}

/** The way to the pushed changes of an ask. */
export const liveAsks: Routes = {
  'POST streamLiveAskPath': (call) => {
    const { _id } = findAsk(call.visible, call.params.askId ?? '');
    return call.service.hub.admit(call, roomOfAsk(_id));
  },
};

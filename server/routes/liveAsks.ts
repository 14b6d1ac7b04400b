import type { AskUpdate } from '@/api/pushes';
import { family } from '../http/family';
import { findAsk } from '../records/asks';
import { visibleTo, type VisibleWorld } from '../records/visible';
import type { Service } from '../Service';

export const roomOfAsk = (askId: string) => `ask/${askId}`;

/** Pushes a change to everyone who has the ask open and may still see it. */
export function announceInAsk(
  { hub, world }: Pick<Service, 'hub' | 'world'>,
  askId: string,
  updateFor: (visible: VisibleWorld) => AskUpdate,
  except?: string,
) {
  for (const id of new Set(hub.present(roomOfAsk(askId)))) {
    const visible = visibleTo(world, world.users.get(id) ?? null);
    if (id === except || !visible.asks.has(askId)) continue;
    hub.push(roomOfAsk(askId), 'askUpdate', updateFor(visible), [id]);
  }
}

export const liveAsks = family({
  'POST streamLiveAskPath': (call) => {
    const { _id } = findAsk(call.visible, call.params.askId ?? '');
    return call.service.hub.admit(call, roomOfAsk(_id));
  },
});

import { runInAction } from 'mobx';
import type { PushListeners } from '@/api/pushes';
import { session } from '@/session/session';
import type { LiveEventStore } from '../LiveEventStore';
import { RtcCommManager } from '../rtc/RtcCommManager';
import { chat } from './chat';
import { joining, NO_HUB } from './joining';
import { people } from './people';
import { roles } from './roles';

/** What the store does with each message of an event's hub, for as long as the user is in that event. */
function hubHandlers(store: LiveEventStore): PushListeners {
  const { stay } = store;
  const during =
    <T>(take: (store: LiveEventStore, message: T) => unknown) =>
    (message: T) => {
      if (stay === store.stay && message) take(store, message);
    };
  return {
    eventState: during(joining.onEventState),
    memberJoined: during(people.onMemberJoined),
    memberLeft: during(people.onMemberLeft),
    requestSpeaking: during(roles.onRequestSpeaking),
    roleUpdated: during(roles.onRoleUpdated),
    micChanged: during(roles.onMicChanged),
    newMessage: during((_store, { message }) => chat.onNewMessage(store, message)),
    youAreBlocked: during((_store, { userId, isOwnChoice }) => {
      if (userId !== session.userId) return;
      // Whoever leaves a private group leaves its event with it, and knows why.
      if (isOwnChoice) void joining.leaveEvent(store);
      else joining.blockUserAlert(store);
    }),
  };
}

/** Opens the held event's hub. */
export async function connectEvent(store: LiveEventStore) {
  const { clubEvent, stay } = store;
  const reply =
    clubEvent && (await RtcCommManager.connectEvent(clubEvent, hubHandlers(store), () => void joining.comeBack(store)));
  if (!reply) throw Object.assign(new Error(NO_HUB), { code: NO_HUB });
  if (stay !== store.stay) return reply;
  const said = Object.entries(reply.clubEvent ?? {}).filter(([, value]) => value !== undefined && value !== null);
  runInAction(() => {
    store.chattyThread = reply.chattyThread ?? null;
    store.acsConfig = reply.config ?? null;
    store.updateClubEventData(Object.fromEntries(said));
  });
  return reply;
}

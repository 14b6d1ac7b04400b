import { runInAction } from 'mobx';
import type { EventMember, MemberUpdate } from '@/api/routes/clubs';
import type { ThreadMessage } from '@/api/routes/liveEvents';
import type { HubListeners } from '@/platform/hub';
import { session } from '@/session/session';
import type { LiveEventStore } from '../LiveEventStore';
import { RtcCommManager } from '../rtc/RtcCommManager';
import { chat } from './chat';
import { joining, NO_HUB } from './joining';
import { people } from './people';
import { roles } from './roles';
import type { SpeakingRequest } from './types';

/** What the store does with each message of an event's hub, for as long as the user is in that event. */
function hubHandlers(store: LiveEventStore): HubListeners {
  const { stay } = store;
  const during =
    <T>(take: (store: LiveEventStore, message: T) => unknown) =>
    (message: unknown) => {
      if (stay === store.stay && message && typeof message === 'object') take(store, message as T);
    };
  return {
    eventState: during(joining.onEventState),
    memberJoined: during<EventMember>(people.onMemberJoined),
    memberLeft: during<EventMember>(people.onMemberLeft),
    guestJoined: during(() => people.count(store, 1)),
    guestLeft: during(() => people.count(store, -1)),
    requestSpeaking: during<SpeakingRequest>(roles.onRequestSpeaking),
    roleUpdated: during<MemberUpdate>(roles.onRoleUpdated),
    micChanged: during(roles.onMicChanged),
    newMessage: during<{ message?: ThreadMessage }>((_store, { message }) => chat.onNewMessage(store, message)),
    youAreBlocked: during<{ userId?: string; user?: string; isOwnChoice?: boolean }>((_store, sent) => {
      if ((sent.userId ?? sent.user) !== session.userId) return;
      // Whoever leaves a private group leaves its event with it, and knows why.
      if (sent.isOwnChoice) void joining.leaveEvent(store);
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

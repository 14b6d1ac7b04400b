import { ChatService } from '@/api/ChatService';
import { ClubsService } from '@/api/ClubsService';
import { isError } from '@/core/messageOf';
import type { Club, ClubEvent } from '@/core/types';
import { serialQueue } from '@/session/serialQueue';

export const BLOCKED = 4012;
export const ENDED = 4013;
/** The event was canceled, or the user is no longer in its private group. */
export const GONE = 4015;
export const NO_HUB = 'SIG_CONNECT_ERROR';

/** Returns the server's error code, or `NO_HUB` if there was no response. */
export const codeOf = (failure: unknown) => {
  const { error, code } = (failure ?? {}) as { error?: { code?: unknown }; code?: unknown };
  return isError(error) ? NO_HUB : (error?.code ?? code);
};

/** Whether the server has rejected a request because the user can't be in the event anymore. */
export const isShutOut = (failure: unknown) => [BLOCKED, ENDED, GONE].includes(Number(codeOf(failure)));

export const groupOf = ({ club }: ClubEvent) =>
  new Promise<Club | null>((resolve) => {
    if (typeof club === 'string') ClubsService.getById(club, (_error, found) => resolve(found ?? null));
    else resolve(club ?? null);
  });

const queue = serialQueue();
/** Sends an event's requests in order, so that a quick rejoin can't reach the server before a slow request to leave. */
const inOrder = <T>({ _id }: ClubEvent, send: () => Promise<T>) =>
  new Promise<T>((resolve, reject) => {
    queue(_id, (done) => void send().then(resolve, reject).finally(done));
  });

export type Entrance = Awaited<ReturnType<typeof enterService>>;

export async function enterService(event: ClubEvent) {
  const [{ role, isMuted, clubEvent }, { thread }] = await Promise.all([
    inOrder(event, () => ClubsService.joinEvent(event)),
    ChatService.joinChatThreadByBelongsTo(event._id),
  ]);
  if (!role || !thread) throw new Error('joinEvent returned invalid response');
  return { role, isMuted, clubEvent: clubEvent ?? event, thread };
}

/**
 * Tells the server that the user is leaving the event or, with `endEvent`, ends it for everyone. Resolves to the
 * updated event, or to null on failure.
 */
export const leaveService = (event: ClubEvent, endEvent: boolean) =>
  inOrder(event, () => ClubsService.leaveEvent(event, endEvent)).then(
    (left) => left,
    () => null,
  );

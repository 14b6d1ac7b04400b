import { messageOf } from '@/core/messageOf';
import type { Failure } from '@/core/types';
import { overlays } from '@/nav/overlays';

/** Tells that a new list couldn't be created, in the server's words if it gave a reason. */
export const showCreateError = (error?: Failure | null) =>
  overlays.simpleAlert('', messageOf(error, 'OOPS - there was a problem creating your list'));

import { messageOf } from '@/core/messageOf';
import type { Failure } from '@/core/types';
import { overlays } from '@/nav/overlays';

/** Shows why a list couldn't be created, with the server's message if there is one. */
export const showCreateError = (error?: Failure | null) =>
  overlays.simpleAlert('', messageOf(error, 'OOPS - there was a problem creating your list'));

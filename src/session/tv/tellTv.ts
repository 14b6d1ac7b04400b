import { session } from '../session';
import { peer } from './peer';

/** Lets a linked TV follow what the user does with films, shows and lists of them. */
export function tellTv(about: { categories?: string[] }, message: { type: string; [field: string]: unknown }) {
  const isOnTv = ['Movies', 'Shows'].includes(about.categories?.[0] ?? '');
  if (isOnTv && peer.isConnected) peer.sendData({ ...message, fromUser: session.userId });
}

import { session } from '../session';
import { peer } from './peer';

export function sendToTv(about: { categories?: string[] }, message: { type: string; [field: string]: unknown }) {
  const isOnTv = ['Movies', 'Shows'].includes(about.categories?.[0] ?? '');
  if (isOnTv && peer.isConnected) peer.sendData({ ...message, fromUser: session.userId });
}

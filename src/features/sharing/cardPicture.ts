import type { Component } from 'react';
import { FileService } from '@/api/FileService';
import { GroupService } from '@/api/GroupService';
import type { Club } from '@/core/types';
import { capture } from '@/platform/capture';
import { settle } from '@/platform/settle';
import { session } from '@/session/session';

const WIDTH = 1200;
/** A service that keeps a picture does so at once; the link works without it too. */
const KEEP_MS = 8000;

/** Draws a card that stands on the screen, and uploads it. Gives the picture's address. */
export const uploadCard = async (card: unknown, name: string, path: string) =>
  FileService.saveImageWithPromise(await capture.png(card as Component | null, WIDTH), name, 'share', path);

/** Waits until the service has answered, or has had its time. */
export const kept = (send: (done: () => void) => void) =>
  settle(() => new Promise<void>((resolve) => send(resolve)), undefined, KEEP_MS);

/** Links to the group show its card from now on. */
export async function keepGroupCard(card: unknown, club: Club, uploaded?: string | null) {
  const imageUrl = uploaded ?? (await uploadCard(card, 'default.png', `club/${club._id}/${session.userId}`));
  await kept((callback) => GroupService.addClubShareAsset({ club, imageUrl, callback }));
  return imageUrl;
}

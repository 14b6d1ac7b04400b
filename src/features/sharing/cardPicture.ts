import type { Component } from 'react';
import { FileService } from '@/api/FileService';
import { GroupService } from '@/api/GroupService';
import type { Club } from '@/core/types';
import { capture } from '@/platform/capture';
import { settle, within } from '@/platform/settle';
import { session } from '@/session/session';

const WIDTH = 1200;
/** A service that keeps a picture does so at once; the link works without it too. */
const KEEP_MS = 8000;

/** Nobody looks at a sheet that shares for longer. */
const UPLOAD_MS = 30_000;

/** Draws a card that stands on the screen, and uploads it. Gives the picture's address. */
export async function uploadCard(card: unknown, name: string, path: string) {
  const picture = await capture.png(card as Component | null, WIDTH);
  return within(FileService.saveImageWithPromise(picture, name, 'share', path), UPLOAD_MS);
}

/** Waits until the service has answered, or has had its time. */
export const kept = (send: (done: () => void) => void) =>
  settle(() => new Promise<void>((resolve) => send(resolve)), undefined, KEEP_MS);

/** Links to the group show its card from now on. */
export async function keepGroupCard(card: unknown, club: Club, uploaded?: string | null) {
  const imageUrl = uploaded ?? (await uploadCard(card, 'default.png', `club/${club._id}/${session.userId}`));
  await kept((callback) => GroupService.addClubShareAsset({ club, imageUrl, callback }));
  return imageUrl;
}

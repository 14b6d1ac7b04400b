import type { Component } from 'react';
import { FileService } from '@/api/FileService';
import { GroupService } from '@/api/GroupService';
import type { Club } from '@/core/types';
import { capture } from '@/platform/capture';
import { settle } from '@/platform/settle';
import { session } from '@/session/session';

const WIDTH = 1200;
/** Limits the wait for the server to store a picture. The link works without it. */
const STORE_TIMEOUT_MS = 8000;

const UPLOAD_TIMEOUT_MS = 10_000;

/**
 * Captures a rendered card, uploads it and returns its URL. Returns null if the connection is too slow, because the link
 * works without the picture.
 */
export async function uploadCard(card: unknown, name: string, path: string) {
  const picture = await capture.png(card as Component | null, WIDTH);
  const tooLate = new Promise<null>((resolve) => setTimeout(resolve, UPLOAD_TIMEOUT_MS, null));
  return Promise.race([FileService.saveImageWithPromise(picture, name, 'share', path), tooLate]);
}

/** Calls `send` and resolves when the server has responded, or after the maximum wait. */
export const kept = (send: (done: () => void) => void) =>
  settle(() => new Promise<void>((resolve) => send(resolve)), undefined, STORE_TIMEOUT_MS);

/**
 * Makes the group's card the preview picture for links to the group, and returns its URL. Uploads the card first,
 * unless `uploaded` already contains its URL.
 */
export async function keepGroupCard(card: unknown, club: Club, uploaded?: string | null) {
  const imageUrl = uploaded ?? (await uploadCard(card, 'default.png', `club/${club._id}/${session.userId}`));
  if (imageUrl) await kept((callback) => GroupService.addClubShareAsset({ club, imageUrl, callback }));
  return imageUrl;
}

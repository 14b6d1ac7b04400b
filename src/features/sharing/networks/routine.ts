import { AskService } from '@/api/AskService';
import type { ReplyCallback } from '@/api/CoreService';
import { GroupService } from '@/api/GroupService';
import { ListService } from '@/api/ListService';
import type { RichShare } from '@/api/routes/elf';
import { photoPermissions } from '@/core/images/photoPermissions';
import type { Club } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { files } from '@/platform/files';
import { permissions } from '@/platform/permissions';
import { randomId } from '@/platform/randomId';
import { PROBLEM } from '../useOneShare';
import type { ShareRequest } from './request';

/** Thrown where a share ends before its time and the user knows why. */
export const ENDED = new Error('The user has turned to something else.');

/** Ends a share that nobody waits for any more. Asked after each wait, before something opens. */
export function ensureWanted({ isWanted }: ShareRequest) {
  if (isWanted && !isWanted()) throw ENDED;
}

/** What shares to a network, and tells whether it did: the sheet that asked hears the end once, the user of a failure. */
export const routine = (share: (request: ShareRequest) => Promise<unknown>) => async (request: ShareRequest) => {
  let failure: unknown = null;
  try {
    await share(request);
  } catch (error) {
    failure = error;
    if (error !== ENDED && request.isWanted?.() !== false) dialogs.alert(PROBLEM);
  }
  request.callback?.(failure, failure ? null : true);
  return !failure;
};

/** Stops a share whose app did not open. */
export async function opened(opening: Promise<boolean>) {
  if (!(await opening)) throw new Error('The app did not open.');
}

/** The addresses of the pictures that the service draws for a list or an ask. */
export const picturesOf = ({ list, ask }: ShareRequest, template: string) =>
  new Promise<RichShare>((resolve, reject) => {
    const callback: ReplyCallback<{ richShare: RichShare }> = ({ error, richShare }) =>
      error ? reject(error) : resolve(richShare);
    if (list) ListService.getListShareAsset({ list, template, callback });
    else if (ask) AskService.getAskShareAsset({ ask, template, callback });
    else reject(new Error('Only lists and asks have pictures.'));
  });

/** The other app reads the picture after this one has opened it. */
const KEEP_MS = 60_000;

/** Fetches a picture to the device for as long as another app may need it. */
export async function fetchPicture(address?: string) {
  if (!address) throw new Error('There is no picture.');
  const path = `${files.documentsDir}/share-${randomId()}.png`;
  const remove = () => void files.remove(path).catch(() => {});
  try {
    await files.download(address, path);
  } catch (error) {
    remove();
    throw error;
  }
  setTimeout(remove, KEEP_MS);
  return path;
}

const ENOUGH = ['granted', 'limited'];

/** Goes on only with access to the photos. Users who have refused it are told where to allow it. */
export async function ensurePhotos(onLater?: () => void) {
  const status = await permissions.check('photos');
  let isGranted = ENOUGH.includes(status);
  // The phone's settings don't list the photos until the app has asked for them.
  if (status === 'denied') isGranted = ENOUGH.includes(await permissions.request('photos'));
  else if (!isGranted) await photoPermissions.showPhotosPermissionAlert(() => void (isGranted = true), onLater);
  if (!isGranted) throw ENDED;
}

/** Has the service draw the picture that goes with a group's link. */
export const triggerGroupShareImageGeneration = ({ club }: { club: Club }) =>
  GroupService.getClubShareAsset({ club, template: 'horizontal' });

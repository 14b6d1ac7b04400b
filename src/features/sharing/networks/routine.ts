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

/** Thrown to cancel a share without an alert. */
export const ENDED = new Error('The user has turned to something else.');

/** Throws if the user is no longer waiting. Call it after each `await`, before opening anything. */
export function ensureWanted({ isWanted }: ShareRequest) {
  if (isWanted && !isWanted()) throw ENDED;
}

/** Wraps a share function, so that it shows an alert on failure, calls back once and returns whether it succeeded. */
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

export async function opened(opening: Promise<boolean>) {
  if (!(await opening)) throw new Error('The app did not open.');
}

/** Loads the URLs of the server's pictures for a list or an ask. */
export const picturesOf = ({ list, ask }: ShareRequest, template: string) =>
  new Promise<RichShare>((resolve, reject) => {
    const callback: ReplyCallback<{ richShare: RichShare }> = ({ error, richShare }) =>
      error ? reject(error) : resolve(richShare);
    if (list) ListService.getListShareAsset({ list, template, callback });
    else if (ask) AskService.getAskShareAsset({ ask, template, callback });
    else reject(new Error('Only lists and asks have pictures.'));
  });

/** The other app needs time to open and read the downloaded picture. */
const DELETE_DELAY_MS = 60_000;

/**
 * Downloads a picture to a temporary file and passes its path to `share`. Deletes the file only after `share` has ended,
 * because users may look at the share sheet for minutes.
 */
export async function withPicture(address: string | undefined, share: (path: string) => Promise<void>) {
  if (!address) throw new Error('There is no picture.');
  const path = `${files.cachesDir}/share-${randomId()}.png`;
  const remove = () => void files.remove(path).catch(() => {});
  try {
    await files.download(address, path);
  } catch (error) {
    remove();
    throw error;
  }
  try {
    await share(path);
  } finally {
    setTimeout(remove, DELETE_DELAY_MS);
  }
}

const GRANTED_STATUSES = ['granted', 'limited'];

/** Throws unless the app may access the photos. Users who have denied access are told where to allow it. */
export async function ensurePhotos(onLater?: () => void) {
  const status = await permissions.check('photos');
  let isGranted = GRANTED_STATUSES.includes(status);
  // On iOS, the settings offer access to the photos only after the app has asked for it.
  if (status === 'denied') isGranted = GRANTED_STATUSES.includes(await permissions.request('photos'));
  else if (!isGranted) await photoPermissions.showPhotosPermissionAlert(() => void (isGranted = true), onLater);
  if (!isGranted) throw ENDED;
}

/** Makes the server create the preview picture for links to the group. There is no need to wait for it. */
export const triggerGroupShareImageGeneration = ({ club }: { club: Club }) =>
  GroupService.getClubShareAsset({ club, template: 'horizontal' });

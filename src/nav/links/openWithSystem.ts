import { KVLogger } from '@/core/KVLogger';
import { links } from '@/platform/links';

/** Opens a link with the system, and logs failures. */
export async function openWithSystem(link: string) {
  if (!(await links.open(link))) KVLogger.logError(new Error(`Could not open ${link}`));
}

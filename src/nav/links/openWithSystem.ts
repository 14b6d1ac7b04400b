import { KVLogger } from '@/core/KVLogger';
import { links } from '@/platform/links';

export async function openWithSystem(link: string) {
  if (!(await links.open(link))) KVLogger.logError(new Error(`Could not open ${link}`));
}

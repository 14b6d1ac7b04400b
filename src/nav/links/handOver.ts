import { KVLogger } from '@/core/KVLogger';
import { links } from '@/platform/links';

/** Hands a link to the system. What that refuses is logged: nobody else would hear of it. */
export async function handOver(link: string) {
  if (!(await links.open(link))) KVLogger.logError(new Error(`Could not open ${link}`));
}

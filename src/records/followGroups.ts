import { reaction, runInAction } from 'mobx';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import type { Table } from './Table';
import { asks, discussions, groupPosts, lists } from './tables';

const TABLES = [asks, discussions, groupPosts, lists] as unknown as Table<{ _id: string }>[];

export function isPrivateTo(clubId: string, record?: object | null) {
  const { club } = (record ?? {}) as { club?: Club | string | null };
  return !!club && typeof club === 'object' && club._id === clubId && !!club.isPrivate;
}

function removePosts(clubId: string) {
  for (const table of TABLES) for (const record of table.all) if (isPrivateTo(clubId, record)) table.remove(record._id);
  void CacheManager.clearPostCache();
  EventEmitterManager.emit(null, 'Groups.left', clubId);
}

/** Removes a private group's content from this device when the user leaves the group or is removed from it. */
export const followGroups = () =>
  reaction(
    () => ({ userId: session.userId, clubs: session.user.clubs }),
    ({ userId, clubs }, before) => {
      if (!clubs || userId !== before.userId) return;
      const left = (before.clubs ?? []).filter((id) => !clubs.includes(id));
      runInAction(() => left.forEach(removePosts));
    },
  );

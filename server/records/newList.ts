import { newId } from '../data/ids';
import type { ListRecord } from '../data/types';

export function newList(given: Partial<ListRecord> & Pick<ListRecord, 'owner'>): ListRecord {
  const now = new Date().toISOString();
  return {
    _id: newId(),
    title: '',
    description: '',
    categories: [],
    items: [],
    createDate: now,
    lastUpdateDate: now,
    likes: [],
    followers: [],
    isPrivate: false,
    isSystemList: false,
    appCollaborators: [],
    excludedUsers: [],
    hashtags: [],
    mentions: [],
    ...given,
  };
}

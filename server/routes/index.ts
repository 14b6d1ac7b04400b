import type { Routes } from '../http/Call';
import { accounts } from './accounts';
import { adverts } from './adverts';
import { asks } from './asks';
import { bands } from './bands';
import { catalogs } from './catalog';
import { chats } from './chat';
import { comments } from './comments';
import { companion } from './companion';
import { eventRoom } from './eventRoom';
import { events } from './events';
import { feeds } from './feeds';
import { files } from './files';
import { finding } from './find';
import { following } from './following';
import { games } from './games';
import { discussions } from './groups/discussions';
import { clubs } from './groups/groups';
import { members } from './groups/members';
import { namedGroups } from './groups/namedGroups';
import { clubPosts } from './groups/posts';
import { inbox } from './inbox';
import { itemReads } from './itemReads';
import { itemWrites } from './itemWrites';
import { lists } from './lists';
import { liveAsks } from './liveAsks';
import { ownAccount } from './ownAccount';
import { people } from './people';
import { preferences } from './preferences';
import { previews } from './previews';
import { quizzes } from './quizzes';
import { recaps } from './recaps';
import { sharePictures } from './sharePictures';
import { startUp } from './startUp';
import { tags } from './tags';
import { taste } from './taste';
import { televisions } from './televisions';
import { today } from './today';
import { users } from './users';

export const openFamilies: Routes[] = [startUp, accounts, televisions];

export const signedInFamilies: Routes[] = [
  users,
  ownAccount,
  following,
  people,
  preferences,
  taste,
  today,
  itemWrites,
  itemReads,
  catalogs,
  lists,
  comments,
  asks,
  feeds,
  inbox,
  bands,
  finding,
  tags,
  clubPosts,
  clubs,
  members,
  events,
  eventRoom,
  chats,
  namedGroups,
  discussions,
  files,
  quizzes,
  games,
  sharePictures,
  previews,
  companion,
  liveAsks,
  recaps,
  adverts,
];

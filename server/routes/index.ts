import type { Routes } from '../http/Call';
import { accounts } from './accounts';
import { asks } from './asks';
import { bands } from './bands';
import { catalogues } from './catalogue';
import { clubs } from './clubs';
import { comments } from './comments';
import { discussions } from './discussions';
import { feeds } from './feeds';
import { files } from './files';
import { finding } from './find';
import { following } from './following';
import { games } from './games';
import { inbox } from './inbox';
import { itemReads } from './itemReads';
import { itemWrites } from './itemWrites';
import { lists } from './lists';
import { ownAccount } from './ownAccount';
import { people } from './people';
import { preferences } from './preferences';
import { quizzes } from './quizzes';
import { sharePictures } from './sharePictures';
import { startUp } from './startUp';
import { tags } from './tags';
import { taste } from './taste';
import { today } from './today';
import { users } from './users';
import { chats } from './chat';
import { clubPosts } from './clubPosts';
import { companion } from './companion';
import { eventRoom } from './eventRoom';
import { events } from './events';
import { groups } from './groups';
import { liveAsks } from './liveAsks';
import { previews } from './previews';
import { recaps } from './recaps';
import { televisions } from './televisions';

/** Answered for everybody. */
export const openFamilies: Routes[] = [startUp, accounts, televisions];

/** Answered for signed-in users only. */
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
  catalogues,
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
  events,
  eventRoom,
  chats,
  groups,
  discussions,
  files,
  quizzes,
  games,
  sharePictures,
  previews,
  companion,
  liveAsks,
  recaps,
];

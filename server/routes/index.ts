import type { Routes } from '../http/Call';
import { accounts } from './accounts';
import { files } from './files';
import { startUp } from './startUp';
import { today } from './today';
import { users } from './users';

/** Answered for everybody. */
export const openFamilies: Routes[] = [startUp, accounts];

/** Answered for signed-in users only. */
export const signedInFamilies: Routes[] = [users, today, files];

import { createHash } from 'node:crypto';
import { searchable } from '@/core/text/matchText';
import type { UserRecord } from '../data/types';
import type { World } from '../data/World';
import { CODES, Problem } from '../http/Problem';

/** Accepts the same email addresses as the app's forms. */
const EMAIL =
  /^([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(\[\d{1,3}(\.\d{1,3}){3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,})$/;
/** Lists some words in full, because names such as Shital, Niggli and Faggin start the same way. */
const REFUSED = /\b(fuck\w*|shit(s|ty|head|face|hole)?|cunt\w*|bitch\w*|asshole\w*|nigg(a|er)s?|faggot\w*)(?![a-z])/i;
const TAKEN: Record<string, number> = {
  facebook: CODES.takenByFacebook,
  google: CODES.takenByGoogle,
  apple: CODES.takenByApple,
};

const MIN_PASSWORD_LENGTH = 8;

const sameText = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

export const byEmail = (world: World, email: string) =>
  email ? world.usersByEmail.get(email.toLowerCase())[0] : undefined;

export function checkEmail(world: World, email: string, own?: UserRecord, takenCode?: number) {
  if (!EMAIL.test(email)) throw new Problem('That is not an email address.');
  const other = byEmail(world, email);
  if (other && other !== own) {
    throw new Problem(
      'That email address is already registered.',
      takenCode ?? TAKEN[other.userCreatedVia ?? ''] ?? CODES.takenByEmail,
    );
  }
}

export function checkPassword(password: string) {
  // Ignore surrounding spaces, as the app's login form does.
  if (password.trim().length < MIN_PASSWORD_LENGTH)
    throw new Problem(`A password has at least ${MIN_PASSWORD_LENGTH} characters.`);
  if (password.length > 200) throw new Problem('That password is too long.');
}

export function checkWords(...texts: string[]) {
  if (texts.some((text) => REFUSED.test(text))) throw new Problem('Please choose other words.', CODES.profanity);
}

const handleHash = (handle: string) => createHash('sha256').update(handle.toLowerCase()).digest('hex');

/** Prevents the username of a deleted account from being used again. Stores only its hash. */
export const retireHandle = (world: World, handle: string) => world.retiredHandles.add({ _id: handleHash(handle) });
const isRetired = (world: World, handle: string) => world.retiredHandles.has(handleHash(handle));

export function checkHandle(world: World, handle: string, own?: UserRecord) {
  // Reject a trailing dot, because "Thanks @ann." mentions "ann". Reject "owner", which stands for the signed-in user
  // in links to profiles.
  if (!/^[\w.-]{1,29}[\w-]$/.test(handle))
    throw new Problem("A username has 2 to 30 letters, digits, dots, dashes or underscores, and doesn't end in a dot.");
  if (sameText(handle, 'owner')) throw new Problem('That username is taken.');
  checkWords(handle);
  const other = world.usersByHandle.get(handle.toLowerCase())[0];
  if ((other && other !== own) || isRetired(world, handle)) throw new Problem('That username is taken.');
}

export function makeHandle(world: World, name: string) {
  const plain =
    searchable(name)
      .replace(/[^a-z\d]/g, '')
      .slice(0, 20) || 'reader';
  for (let number = 1; ; number += 1) {
    const handle = number === 1 ? plain : `${plain}${number}`;
    if (handle.length > 1 && !world.usersByHandle.get(handle).length && !isRetired(world, handle)) return handle;
  }
}

import { idOf } from './refs';
/** Some replies name people by their records, others by their ids. */
export type Member = string | { _id: string };

const all = <T extends Member>(members?: readonly T[] | null): readonly T[] => (Array.isArray(members) ? members : []);

/** Whether somebody, or something, is among others. */
export const isMember = (members: readonly Member[] | null | undefined, id: string) =>
  all(members).some((member) => idOf(member) === id);

/** The same members with this one, or without it. */
export function withMember<T extends Member>(members: readonly T[] | null | undefined, member: T, isIn: boolean): T[] {
  const others = all(members).filter((other) => idOf(other) !== idOf(member));
  return isIn ? [...others, member] : others;
}

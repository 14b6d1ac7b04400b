import { idOf } from './refs';
/** A user in a field such as `members` or `likes`. Some responses contain the whole record, others only the id. */
export type Member = string | { _id: string };

const all = <T extends Member>(members?: readonly T[] | null): readonly T[] => (Array.isArray(members) ? members : []);

export const isMember = (members: readonly Member[] | null | undefined, id: string) =>
  all(members).some((member) => idOf(member) === id);

export function withMember<T extends Member>(members: readonly T[] | null | undefined, member: T, isIn: boolean): T[] {
  const others = all(members).filter((other) => idOf(other) !== idOf(member));
  return isIn ? [...others, member] : others;
}

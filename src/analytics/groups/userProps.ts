import type { User } from '@/core/types';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { originProps, type TrackingOrigin } from './originProps';

type Person = User | string | null | undefined;
type Variants = User & { todayListCardVariant?: string; todaySavesListCardVariant?: string };

export function userPropsWithPrefix(user: Person, prefix: string): Record<string, unknown> {
  const person =
    typeof user === 'object' && user?._id
      ? { [`${prefix} Id`]: user._id, [`${prefix} Type`]: user.status, [`${prefix} Handle`]: user.handle }
      : { [`${prefix} Id`]: user };
  return prefix === 'User' ? { ...person, 'Account Age': processState.accountAge } : person;
}

export const ownProps = () => userPropsWithPrefix(session.user, 'User');

export function variantProps() {
  const { todayListCardVariant: list, todaySavesListCardVariant: saves } = session.user as Variants;
  return { ...(list && { 'Today List Card Variant': list }), ...(saves && { 'Today Saves List Card Variant': saves }) };
}

/** Returns the properties that events about a user's list, item or ask have in common. */
export const defaultProps = (owner: Person, origin: TrackingOrigin) => ({
  ...userPropsWithPrefix(owner, 'Author'),
  ...originProps(origin),
  'User Type': session.user.status,
});

import type { User } from '@/core/types';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { originProps, type TrackingOrigin } from './originProps';

type Person = User | string | null | undefined;
type Variants = User & { todayListCardVariant?: string; todaySavesListCardVariant?: string };

/** Who somebody is, under names that begin with their part in the event. */
export function userPropsWithPrefix(user: Person, prefix: string): Record<string, unknown> {
  const person =
    typeof user === 'object' && user?._id
      ? { [`${prefix} Id`]: user._id, [`${prefix} Type`]: user.status, [`${prefix} Handle`]: user.handle }
      : { [`${prefix} Id`]: user };
  return prefix === 'User' ? { ...person, 'Account Age': processState.accountAge } : person;
}

/** The signed-in user. */
export const ownProps = () => userPropsWithPrefix(session.user, 'User');

/** Which forms of the Today cards the signed-in user gets. */
export function variantProps() {
  const { todayListCardVariant: list, todaySavesListCardVariant: saves } = session.user as Variants;
  return { ...(list && { 'Today List Card Variant': list }), ...(saves && { 'Today Saves List Card Variant': saves }) };
}

/** What every event about somebody's thing tells: whose it is, where it happened, and what the user is. */
export const defaultProps = (owner: Person, origin: TrackingOrigin) => ({
  ...userPropsWithPrefix(owner, 'Author'),
  ...originProps(origin),
  'User Type': session.user.status,
});

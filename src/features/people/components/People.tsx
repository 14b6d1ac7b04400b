import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { messageOf } from '@/core/messageOf';
import { nameOf } from '@/core/nameOf';
import { wholeFeed, withRows, type Feed } from '@/core/PagedFeed';
import { usePressGuard } from '@/core/pressGuard';
import type { Failure, List, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { isSessionError } from '@/records/showChangeError';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { PagedList, type PagedListProps } from '@/ui/kit/PagedList';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { isInvited, toggleInvited } from '../listMembers';
import { Person, PERSON_HEIGHT, type PersonProps } from './Person';

const { LIST, BLOCK, USER } = Constants.CHECK_TYPE;

interface Props
  extends
    Partial<Omit<PagedListProps<User>, 'feed' | 'row'>>,
    Pick<PersonProps, 'checkType' | 'checkColor' | 'showSuggestedReason' | 'origin' | 'quiz' | 'inBulk'> {
  /** All people, or a paged feed of them. */
  data: readonly User[] | Feed<User>;
  /** The list to invite people to, for `CHECK_TYPE.LIST`. */
  list?: List;
  /** Adds a button that attaches the person to an event. */
  attaching?: (user: User) => NonNullable<PersonProps['attaching']>;
  /** Called when the last blocked person has been unblocked. */
  hideModal?: () => void;
}

const keyOf = ({ _id }: User) => _id;

export function PersonLine(props: PersonProps) {
  const { Colors } = useTheme().Theme;
  return (
    <>
      <Person {...props} />
      <View style={[styles.line, { backgroundColor: Colors.BLACK_15 }]} />
    </>
  );
}

export const People = observer(function People(props: Props) {
  const { data, checkType = USER, list, origin = 'UNKNOWN', attaching, hideModal, ...rest } = props;
  const { checkColor, showSuggestedReason, quiz, inBulk, ...scrolling } = rest;
  const [unblocked, setUnblocked] = useState<readonly string[]>([]);
  const all =
    'rows' in data
      ? data
      : wholeFeed(
          data.filter(({ _id }) => !unblocked.includes(_id)),
          keyOf,
        );
  const hidden = checkType === BLOCK ? [] : all.rows.filter(({ _id }) => UserManager.hasBlocked(_id));
  const feed = hidden.length
    ? withRows(
        all,
        all.rows.filter((user) => !hidden.includes(user)),
      )
    : all;

  const removeRow = useStable(({ _id }: User) => {
    setUnblocked((before) => [...before, _id]);
    if (feed.rows.every((other) => other._id === _id)) hideModal?.();
  });
  const [pendingIds] = useState(() => new Set<string>());
  // A double tap would also unblock the next person, who moves up.
  const unblock = usePressGuard((user: User) => {
    if (pendingIds.has(user._id)) return;
    pendingIds.add(user._id);
    track('User Unblocked', { unblockUserId: user._id, unblockedByUserId: session.userId });
    UserService.unblockUser(user._id, session.userId, (error?: Failure | null) => {
      pendingIds.delete(user._id);
      if (!error) return removeRow(user);
      // The list of blocked users is a modal, which would cover a toast.
      if (!isSessionError(error))
        overlays.simpleAlert(
          'Oops!',
          messageOf(error, `${nameOf(user, 'This person')} could not be unblocked. Please try again.`),
        );
    });
  });

  return (
    <PagedList
      label="People"
      empty="Nobody is here yet."
      placeholder={PERSON_HEIGHT}
      fixed={!('rows' in data)}
      keyboardDismissMode="on-drag"
      {...scrolling}
      contentContainerStyle={[styles.page, scrolling.contentContainerStyle]}
      feed={feed}
      row={(user) => (
        <PersonLine
          person={user}
          {...{ checkType, checkColor, showSuggestedReason, origin, quiz, inBulk }}
          checked={checkType === LIST && !!list && isInvited(list, user)}
          onCheck={
            checkType === BLOCK
              ? () => unblock(user)
              : checkType === LIST && list
                ? () => toggleInvited(list, user)
                : undefined
          }
          attaching={attaching?.(user)}
          onPress={
            checkType === BLOCK || user._id === session.userId
              ? undefined
              : () => push('ProfileDetail', { userId: user._id })
          }
        />
      )}
    />
  );
});

const styles = StyleSheet.create({
  page: Columns.reading,
  line: { height: 2 * StyleSheet.hairlineWidth, marginHorizontal: Constants.PAGE_SIDE },
});

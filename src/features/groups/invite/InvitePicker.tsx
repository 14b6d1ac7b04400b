import { observable, runInAction, type ObservableMap } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useMemo, useState, type ReactElement } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { CLUB_EVENTS } from '@/core/constants/domainEvents';
import { messageOf } from '@/core/messageOf';
import type { Feed } from '@/core/PagedFeed';
import { getFullName } from '@/core/personNames';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import type { Club, Failure, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { NameSearch, useNameSearch } from '@/features/people/components/NameSearch';
import { groupSharing } from '@/features/sharing/groupSharing';
import { dialogs } from '@/platform/dialogs';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

interface Props<Person extends User> {
  club: Club;
  title: string;
  feed: Feed<Person>;
  /** Placeholder of the search field, such as "Search Followers". */
  hint: string;
  heading: string;
  subheading?: string;
  /** People with these names are also listed at the top, under their own heading. */
  known?: { names: readonly string[]; heading: string; subheading: string };
  action?: string;
  /** Content between the search field and the list. */
  note?: ReactElement;
  /** Says why there is nobody to invite. A button below it shares a link instead. */
  empty: string;
  /** Returns the second line of a row, such as a handle. */
  lineOf(person: Person): string | undefined;
  /**
   * Sends the invitations. Must reject with `{error}` if that fails. Resolve to the people who haven't been invited, if
   * any. They stay selected.
   */
  invite(people: Person[]): Promise<readonly Person[] | void>;
  /** Called before everyone in the list is invited. If the user cancels, resolve to false to clear the selection. */
  confirmAll?(): Promise<boolean>;
}

const ROW_HEIGHT = 72;

/** State of each selected or invited person, by id and in the order of selection. */
type Marks = ObservableMap<string, 'chosen' | 'invited'>;

export const InvitePicker = observer(function InvitePicker<Person extends User>(props: Props<Person>) {
  const {
    club,
    title,
    feed,
    hint,
    heading,
    subheading,
    known,
    action = 'Invite',
    note,
    empty,
    lineOf,
    invite,
    confirmAll,
  } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const { found, search } = useNameSearch(feed.rows);
  const [marks] = useState<Marks>(() => observable.map());
  const [isBusy, setBusy] = useState(false);
  const chosen = Array.from(marks).flatMap(([id, mark]) => (mark === 'chosen' ? id : []));
  const open = feed.rows.length - (marks.size - chosen.length);
  const hasAll = open > 0 && chosen.length === open;
  const [tookAll, setTookAll] = useState(false);
  // Whether the button above the list says "Deselect all" instead of "Select all". It does so while everyone is
  // selected and, without `confirmAll`, also after the user has pressed "Select all" and then deselected some people.
  const clears = hasAll || (tookAll && !confirmAll && chosen.length > 0);
  const names = known?.names;
  const familiar = useMemo(() => {
    if (!names?.length) return [];
    const byName = new Map(found.map((person) => [getFullName(person), person]));
    return names.flatMap((name) => byName.get(name) ?? []);
  }, [found, names]);

  const clear = () => runInAction(() => chosen.forEach((id) => marks.delete(id)));
  const chooseAll = () =>
    runInAction(() => feed.rows.forEach(({ _id }) => void (marks.has(_id) || marks.set(_id, 'chosen'))));
  const toggleAll = usePressGuard(() => {
    if (clears) clear();
    else chooseAll();
    setTookAll(!clears);
  }, DOUBLE_TAP_MS);
  const send = async () => {
    const rows = new Map(feed.rows.map((person) => [person._id, person]));
    const people = chosen.flatMap((id) => rows.get(id) ?? []);
    setBusy(true);
    try {
      const others = (await invite(people)) ?? [];
      const invited = people.filter((person) => !others.includes(person));
      runInAction(() => invited.forEach(({ _id }) => marks.set(_id, 'invited')));
      if (invited.length) OnboardingManager.showInAppMessage(CLUB_EVENTS.SHOW_IN_APP_INVITE_SENT_MSG_MODAL, {}, true);
    } catch (failure) {
      const { error } = failure as { error?: Failure };
      const text = messageOf(error, 'Your invitations could not be sent. Please try again.');
      dialogs.alert('Uh Oh! Bug Detected', text, [{ text: 'OK' }]);
    }
    setBusy(false);
  };
  const press = usePressGuard(async () => {
    if (hasAll && confirmAll && !(await confirmAll())) return clear();
    return send();
  });
  const submit = useStable(() => press());
  const canSend = chosen.length > 0;
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(title),
        ...(isBusy
          ? NavigationHeaders.rightLoader()
          : NavigationHeaders.mainAction(action, canSend ? submit : null, 'Choose somebody first.')),
      }),
      [title, action, isBusy, canSend, submit],
    ),
  );

  // Stable, so that selecting a person re-renders one row instead of thousands.
  const drawRow = useStable((person: Person) => <Choice person={person} line={lineOf(person)} marks={marks} />);
  const drawHeading = (text: string, below?: string, count = 0) => (
    <View style={styles.heading}>
      <View style={styles.words}>
        <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.semiBold, { color: Colors.BLACK }]}>
          {text}
        </Text>
        {below ? <Text style={[TextStyles.small, { color: Colors.BLACK_65 }]}>{below}</Text> : null}
      </View>
      {count ? (
        <Text aria-live="polite" style={[TextStyles.small, TextStyles.semiBold, { color: Colors.BLACK_65 }]}>
          {count} Selected
        </Text>
      ) : null}
    </View>
  );
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <NameSearch {...search} placeholder={hint} style={styles.search} />
      {note}
      {search.value || !open ? null : (
        <TouchableButton hitSlop={8} style={styles.all} onPress={() => toggleAll()}>
          <Text style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>
            {clears ? 'Deselect all' : 'Select all'}
          </Text>
        </TouchableButton>
      )}
      <PagedList
        key={search.value} // resets the scroll position
        feed={{
          rows: found,
          busy: feed.busy,
          error: feed.error,
          failed: feed.failed,
          ended: feed.ended,
          keyOf: feed.keyOf,
          refresh: feed.refresh,
          more: feed.more,
          retry: feed.retry,
        }}
        row={drawRow}
        header={
          found.length ? (
            <>
              {familiar.length ? drawHeading(known!.heading, known!.subheading) : null}
              {familiar.map((person) => (
                <View key={person._id}>{drawRow(person)}</View>
              ))}
              {drawHeading(heading, subheading, chosen.length)}
            </>
          ) : null
        }
        label={title}
        empty={
          search.value ? (
            `Nobody to invite is called “${search.value}”.`
          ) : (
            <Notice
              text={empty}
              action="Share a link"
              onPress={() => void groupSharing.shareGroupRichActionSheet({ club, origin: title })}
            />
          )
        }
        placeholder={ROW_HEIGHT}
        keyboardDismissMode="on-drag"
      />
    </View>
  );
}) as <Person extends User>(props: Props<Person>) => ReactElement;

const Choice = observer(function Choice({ person, line, marks }: { person: User; line?: string; marks: Marks }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const name = getFullName(person);
  const mark = marks.get(person._id);
  const isChosen = mark === 'chosen';
  const toggle = usePressGuard(() =>
    runInAction(() => void (isChosen ? marks.delete(person._id) : marks.set(person._id, 'chosen'))),
  );
  return (
    <TouchableButton
      role="checkbox"
      aria-label={name}
      aria-checked={isChosen}
      disabled={mark === 'invited'}
      style={[styles.row, { borderColor: Colors.BLACK_15 }]}
      onPress={() => toggle()}
    >
      <Avatar user={person} size={50} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={[TextStyles.h5, TextStyles.semiBold, { color: Colors.BLACK }]}>
          {name}
        </Text>
        <Text numberOfLines={1} style={[TextStyles.small, { color: Colors.BLACK_65 }]}>
          {line}
        </Text>
      </View>
      {mark === 'invited' ? (
        <Text style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>Invited</Text>
      ) : (
        <Image
          source={isChosen ? ZephrinImages.SelectedChecked : ZephrinImages.UnselectedChecked}
          alt=""
          style={styles.check}
        />
      )}
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, flex: 1 },
  search: { marginBottom: 8 },
  all: { alignSelf: 'flex-end', paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 8 },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: Constants.PAGE_SIDE,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  heading: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 12,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingTop: 16,
    paddingBottom: 4,
  },
  words: { flex: 1 },
  check: { width: 28, height: 28 },
});

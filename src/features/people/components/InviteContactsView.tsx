import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useMemo, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { User } from '@/core/types';
import { useStable } from '@/core/useStable';
import { push } from '@/nav/navigationRef';
import type { Contact } from '@/platform/contacts';
import { windowEdges } from '@/platform/WindowEdges';
import { UserManager } from '@/records/UserManager';
import { session } from '@/session/session';
import { AlphabetFlatList } from '@/ui/kit/AlphabetFlatList';
import { Loader } from '@/ui/kit/Loader';
import { Notice } from '@/ui/kit/Notice';
import { PillButton } from '@/ui/kit/PillButton';
import { SearchField } from '@/ui/kit/SearchField';
import { TextLink } from '@/ui/kit/text/TextLink';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { contactSections, findPeople, reachOf, sectionLayout } from '../contactSections';
import { inviteByText } from '../inviteByText';
import { ChosenContacts } from './ChosenContacts';
import { Person, PERSON_HEIGHT } from './Person';
import { PhoneContact } from './PhoneContact';

interface Props {
  /** Contacts without an account. */
  contacts: Contact[];
  contactsOnKorvanta: User[];
  /** If false, the page asks for access to the contacts. */
  userCanAccessContacts: boolean;
  contactsLoaded: boolean;
  /** Whether reading the contacts has failed. */
  isUnreadable?: boolean;
  /** Reads the contacts again. */
  onRetry?: () => void;
  requestContactPermission?: () => void;
  /** Whether the platform has no address book, as in browsers. */
  isUnavailable?: boolean;
  showPrivacyModal?: () => void;
  /** Called after an invitation has been passed to the messages app. */
  onInvite?: () => void;
  /** Other ways to invite, shown if there are no contacts to list, or no access to them. */
  otherWays?: ReactNode;
  origin?: string;
}

const HEADING_HEIGHT = 32;
const ROW_HEIGHT = 69;
const TITLE_HEIGHT = 44;
const DEBOUNCE_MS = 200;

export function InviteContactsView(props: Props) {
  const { userCanAccessContacts, contactsLoaded, requestContactPermission } = props;
  const ask = useStable(() => {
    if (!userCanAccessContacts) requestContactPermission?.();
  });
  useEffect(ask, [ask]);

  if (!userCanAccessContacts) return <Connect {...props} />;
  return contactsLoaded ? <AddressBook {...props} /> : <Loader />;
}

function Connect({ isUnavailable, requestContactPermission, showPrivacyModal, otherWays }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const grey = [TextStyles.small, styles.text, { color: Colors.BLACK_65 }];
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.connect}>
      <View style={styles.middle}>
        <Text role="heading" aria-level={2} style={[TextStyles.h2, TextStyles.bold, styles.text]}>
          {'Got friends with\ngreat taste?'}
        </Text>
        <Text style={[TextStyles.h5, styles.text]}>
          {isUnavailable
            ? 'Browsers can’t read your contacts. Here are other ways to find your friends:'
            : 'Ask them to join the Korvanta community.'}
        </Text>
        {isUnavailable ? null : (
          <PillButton text="Connect your address book" onPress={() => requestContactPermission?.()} />
        )}
        {otherWays}
      </View>
      {isUnavailable ? null : (
        <Text style={grey}>
          We’ll upload and store your contacts on our system so it&apos;s easy to find people you know. You control who
          you connect to, and you can turn off the contacts access at any time.{' '}
          <TextLink style={{ color: Colors.PRIMARY_BLUE }} onPress={() => showPrivacyModal?.()}>
            Learn more
          </TextLink>
        </Text>
      )}
    </ScrollView>
  );
}

const AddressBook = observer(function AddressBook(props: Props) {
  const { contacts, contactsOnKorvanta, isUnreadable, onRetry, onInvite, origin, otherWays } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [text, setText] = useState('');
  const [query, setQuery] = useState('');
  useEffect(() => {
    const timer = setTimeout(setQuery, DEBOUNCE_MS, text);
    return () => clearTimeout(timer);
  }, [text]);

  const here = contactsOnKorvanta.filter(({ _id }) => _id !== session.userId && !UserManager.hasBlocked(_id));
  // Include people with an account in the search, so that they don't seem to be missing.
  const known = query ? findPeople(here, query) : here;
  const top = known.length ? TITLE_HEIGHT + known.length * PERSON_HEIGHT : 0;
  const sections = useMemo(() => contactSections(query ? findPeople(contacts, query) : contacts), [contacts, query]);
  const layout = useMemo(
    () => sectionLayout(sections, { top, heading: HEADING_HEIGHT, row: ROW_HEIGHT }),
    [sections, top],
  );
  const isEmpty = !known.length && sections.every(({ data }) => !data.length);

  const invite = useStable(async (contact: Contact, number: string) => {
    if (await inviteByText(number, contact.firstName, origin)) onInvite?.();
  });
  const renderContact = useCallback(
    ({ item }: { item: Contact }) => {
      const reach = reachOf(item);
      // Don't show the user's own email address as a way to reach a contact.
      const { contactInfo, mechanism } = reach && reach.contactInfo !== session.user.email ? reach : {};
      return (
        <PhoneContact
          contact={item}
          contactInfo={contactInfo}
          showInviteButton={mechanism === 'phone'}
          onSelect={() => contactInfo && void invite(item, contactInfo)}
          style={[styles.row, { borderColor: Colors.E5E5EA }]}
        />
      );
    },
    [invite, Colors],
  );

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <SearchField
        value={text}
        placeholder="Search contacts"
        autoCorrect={false}
        style={styles.search}
        onChangeText={setText}
        onSearch={setQuery}
      />
      {onRetry ? <ChosenContacts onChange={onRetry} /> : null}
      {isEmpty ? (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.empty}>
          {isUnreadable ? (
            <Notice text="Your contacts could not be read." onRetry={onRetry} />
          ) : (
            <Notice
              text={
                query ? `Nobody in your contacts is called “${query}”.` : 'There is nobody in your contacts to invite.'
              }
            />
          )}
          {otherWays}
        </ScrollView>
      ) : (
        <AlphabetFlatList<Contact>
          key={query} // resets the scroll position
          data={sections}
          renderItem={renderContact}
          keyExtractor={({ id }) => id}
          getItemLayout={layout}
          maxToRenderPerBatch={5}
          windowSize={9}
          mainFlatListContainerStyle={{ backgroundColor: Colors.WHITE }}
          renderSectionHeader={({ section }) =>
            section.data.length ? (
              <View style={[styles.heading, { backgroundColor: Colors.EEEEEE }]}>
                <Text
                  role="heading"
                  aria-level={2}
                  allowFontScaling={false}
                  style={[TextStyles.regular, TextStyles.bold]}
                >
                  {section.title}
                </Text>
              </View>
            ) : null
          }
          ListHeaderComponent={
            known.length ? (
              <View>
                <View style={styles.title}>
                  <Text
                    role="heading"
                    aria-level={2}
                    allowFontScaling={false}
                    style={[TextStyles.regular, TextStyles.bold]}
                  >
                    CONTACTS ON KORVANTA
                  </Text>
                </View>
                {known.map((user) => (
                  <Person
                    key={user._id}
                    person={user}
                    avatarSize={40}
                    nameSize={TextStyles.h5}
                    origin={origin}
                    onPress={() => push('ProfileDetail', { userId: user._id })}
                  />
                ))}
              </View>
            ) : null
          }
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, flex: 1 },
  connect: { ...Columns.form, flexGrow: 1, padding: 24, paddingBottom: 24 + windowEdges.bottom, gap: 24 },
  middle: { flex: 1, justifyContent: 'center', gap: 16 },
  text: { textAlign: 'center' },
  search: { marginHorizontal: Constants.PAGE_SIDE, marginVertical: 12 },
  empty: { ...Columns.form, paddingHorizontal: 24, paddingBottom: 24 },
  title: { height: TITLE_HEIGHT, paddingHorizontal: Constants.PAGE_SIDE, justifyContent: 'center' },
  heading: { height: HEADING_HEIGHT, paddingHorizontal: Constants.PAGE_SIDE, justifyContent: 'center' },
  row: { height: ROW_HEIGHT, borderBottomWidth: StyleSheet.hairlineWidth },
});

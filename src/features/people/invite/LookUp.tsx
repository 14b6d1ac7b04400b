import { useState } from 'react';
import { Keyboard, StyleSheet, Text, TextInput, View } from 'react-native';
import { ReverseSearchTracking } from '@/analytics/events/ReverseSearchTracking';
import { Config } from '@/api/Config';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { formatPhone } from '@/core/phoneNumber';
import type { User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { session } from '@/session/session';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { Notice } from '@/ui/kit/Notice';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { isOwnCard } from '../addressBook';
import { People } from '../components/People';
import { countryHint, isPhoneNumber, withCountry } from '../components/personFacts';
import { inviteByEmail, inviteByText } from '../inviteByText';

type Answer = Awaited<ReturnType<typeof UserService.reverseSearchUsersWithEmail>>;

interface Way {
  type: 'email' | 'phone';
  placeholder: string;
  isValid(text: string): boolean;
  /** Formats the text as the user types. */
  format(text: string): string;
  search(text: string): Promise<Answer>;
  /** Label of the invite button, which is displayed if the search finds nobody. */
  invitation: string;
  invite(text: string, origin: string): void;
}

const EMAIL: Way = {
  type: 'email',
  placeholder: 'Find friends with your email',
  isValid: (text) => Config.emailValidationRegEx.test(text),
  format: (text) => text.trim(),
  search: UserService.reverseSearchUsersWithEmail,
  invitation: 'Invite by email',
  invite: (text) => void inviteByEmail(text),
};

const PHONE: Way = {
  type: 'phone',
  placeholder: 'Find friends with your phone',
  isValid: (text) => isPhoneNumber(text),
  format: (text) => formatPhone(text, session.user.phoneNumber),
  search: (text) => UserService.reverseSearchUsersWithPhone(withCountry(text)),
  invitation: 'Invite by text message',
  invite: (text, origin) => void inviteByText(withCountry(text), '', origin),
};

interface Props {
  way: Way;
  initial?: string;
  origin: string;
}

function LookUp({ way, initial = '', origin }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { type, placeholder } = way;
  const [text, setText] = useState(initial);
  const [query, setQuery] = useState(way.isValid(initial) ? initial : '');
  const isValid = way.isValid(text);

  const feed = usePagedFeed<User>(
    {
      keyOf: ({ _id }) => _id,
      load(_cursor, done) {
        if (!query) return done(null, { rows: [] });
        void way.search(query).then(({ error, result }) => done(error, error ? null : { rows: [result ?? []].flat() }));
      },
    },
    query,
  );
  const search = () => {
    if (!isValid) return;
    ReverseSearchTracking.didTapSearch(type, text, origin);
    Keyboard.dismiss();
    if (text === query) feed.refresh();
    else setQuery(text);
  };
  const hint = type === 'phone' && countryHint(text);
  const nobody = isOwnCard({ emails: [query], phones: [query] }) ? (
    <Notice text={`That’s your own ${type === 'email' ? 'email address' : 'phone number'}. Enter a friend’s.`} />
  ) : (
    <Notice
      // Don't say that there is no account. The search also omits people who have blocked the user, or whom the user
      // has blocked.
      text={`Nobody was found for ${query}.`}
      action={way.invitation}
      onPress={() => way.invite(query, origin)}
    />
  );
  return (
    <View style={styles.page}>
      <View style={[styles.bar, { borderColor: Colors.BLACK }]}>
        <SearchIcon size={20} fill={Colors.BLACK_80} />
        <TextInput
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={Colors.BLACK_50}
          selectionColor={Colors.PRIMARY_BLUE}
          value={text}
          keyboardType={type === 'email' ? 'email-address' : 'phone-pad'}
          inputMode={type === 'email' ? 'email' : 'tel'}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
          returnKeyType="search"
          style={[TextStyles.h5, styles.input]}
          onChangeText={(typed) => setText(way.format(typed))}
          onSubmitEditing={search}
        />
        <TouchableButton
          disabled={!isValid}
          hitSlop={6}
          style={[styles.button, { backgroundColor: isValid ? Colors.KV_ORANGE : Colors.E5E5EA }]}
          onPress={search}
        >
          <Text
            allowFontScaling={false}
            style={[TextStyles.regular, TextStyles.semiBold, { color: DefaultColors.WHITE }]}
          >
            Search
          </Text>
        </TouchableButton>
      </View>
      <People
        data={feed}
        origin={origin}
        label="People"
        empty={hint ? <Notice text={hint} /> : query ? nobody : ''}
        fixed
      />
    </View>
  );
}

export const InviteEmailView = ({
  initialEmailAddress = '',
  origin,
}: {
  initialEmailAddress?: string;
  origin: string;
}) => <LookUp way={EMAIL} initial={EMAIL.isValid(initialEmailAddress) ? initialEmailAddress : ''} origin={origin} />;

export const InvitePhoneView = ({ initialPhoneNumber, origin }: { initialPhoneNumber?: string; origin: string }) => (
  <LookUp way={PHONE} initial={initialPhoneNumber} origin={origin} />
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    marginHorizontal: Constants.PAGE_SIDE,
    marginTop: 16,
    paddingBottom: 8,
    borderBottomWidth: 2,
  },
  input: { flex: 1, minWidth: 0, height: 40, outlineStyle: 'none' as 'solid' },
  button: { height: 36, paddingHorizontal: 12, borderRadius: 18, justifyContent: 'center' },
});

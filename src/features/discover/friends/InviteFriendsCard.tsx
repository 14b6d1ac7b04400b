import { useContext, useEffect, useRef, useState } from 'react';
import { Image, Keyboard, Platform, StyleSheet, Text, TextInput, View } from 'react-native';
import { InviteFriendsTracking } from '@/analytics/events/InviteFriendsTracking';
import { Config } from '@/api/Config';
import { formatPhone } from '@/core/phoneNumber';
import { isPhoneNumber } from '@/features/people/components/personFacts';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { shell } from '@/platform/shell';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { RevealContext } from '@/ui/kit/reveal';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export type Finding = 'facebook' | 'contacts' | 'find-email' | 'find-phone';

interface Props {
  type: Finding;
  origin?: string;
}

const TITLES: Record<Finding, string> = {
  facebook: 'Find Facebook friends on Korvanta!',
  contacts: 'Bring your friends, share your favorites',
  'find-email': 'Find friends with your email!',
  'find-phone': 'Find friends with your phone number!',
};

export function InviteFriendsCard({ type, origin = 'UNKNOWN' }: Props) {
  const { TextStyles } = useTheme().Theme;
  useEffect(() => InviteFriendsTracking.didLoadCard(type, origin), [type, origin]);
  const white = { color: DefaultColors.WHITE };
  const open = (params: { tab: string; initialEmailAddress?: string; initialPhoneNumber?: string }) => {
    InviteFriendsTracking.didTapCard(type, origin);
    Keyboard.dismiss();
    push('Invite', { ...params, origin });
  };
  return (
    <Gradient colors={['#4B9BFF', '#0063D6']} style={styles.card}>
      <View style={styles.pictures}>
        <Image source={ZephrinImages.FriendInviteSparkle} alt="" style={styles.sparkle} />
        <Image source={ZephrinImages.FriendsGroup} alt="" style={styles.friends} />
        <Image source={ZephrinImages.FriendInviteSparkle} alt="" style={[styles.sparkle, styles.low]} />
      </View>
      {TITLES[type] ? (
        <Text role="heading" aria-level={2} style={[TextStyles.h1_5, TextStyles.semiBold, styles.text, white]}>
          {TITLES[type]}
        </Text>
      ) : null}
      <Text style={[TextStyles.defaultWithSize(16), styles.text, white]}>
        When you follow other users and invite your friends, you’ll see their activity in your Friends feed.
      </Text>
      {type === 'facebook' || type === 'contacts' ? (
        <ModalButton
          light
          text={type === 'facebook' ? 'Find Facebook friends' : 'Find friends'}
          icon={
            type === 'facebook' ? (
              <Image
                source={ZephrinImages.FacebookLoginIcon}
                alt=""
                tintColor={DefaultColors.FB_MESSENGER_BLUE}
                style={styles.icon}
              />
            ) : null
          }
          onPress={() => open({ tab: type === 'facebook' ? 'FACEBOOK' : 'CONTACTS' })}
        />
      ) : null}
      {type === 'find-email' || type === 'find-phone' ? (
        <Search
          isEmail={type === 'find-email'}
          onFind={(text) =>
            open(
              type === 'find-email'
                ? { tab: 'EMAIL', initialEmailAddress: text }
                : { tab: 'PHONE', initialPhoneNumber: text },
            )
          }
        />
      ) : null}
    </Gradient>
  );
}

/** Space between the field and the keyboard. */
const SPACE_BELOW = 16;

function Search({ isEmail, onFind }: { isEmail: boolean; onFind(text: string): void }) {
  const { TextStyles } = useTheme().Theme;
  const [text, setText] = useState('');
  const isValid = isEmail ? Config.emailValidationRegEx.test(text) : isPhoneNumber(text);
  const find = () => isValid && onFind(text);
  const label = isEmail ? 'Email' : 'Phone Number';
  const reveal = useContext(RevealContext);
  const field = useRef<View>(null);
  const [isFocused, setFocused] = useState(false);
  useEffect(() => {
    // Android scrolls to the focused field by itself.
    if (!isFocused || Platform.OS !== 'ios') return undefined;
    return shell.onKeyboard((isOpen, height) => isOpen && reveal(field.current, height + SPACE_BELOW));
  }, [isFocused, reveal]);
  return (
    <View ref={field} style={styles.field}>
      <TextInput
        aria-label={label}
        placeholder={label}
        placeholderTextColor={DefaultColors.MEDIUM_GREY}
        value={text}
        onChangeText={(typed) => setText(isEmail ? typed.trim() : formatPhone(typed, session.user.phoneNumber))}
        onSubmitEditing={find}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        keyboardType={isEmail ? 'email-address' : 'phone-pad'}
        autoComplete="off"
        autoCapitalize="none"
        style={[TextStyles.defaultWithSize(16), styles.input, styles.ink]}
      />
      <TouchableButton
        disabled={!isValid}
        style={[styles.find, { backgroundColor: isValid ? DefaultColors.KV_ORANGE : DefaultColors.GREY }]}
        onPress={find}
      >
        <Text
          numberOfLines={1}
          style={[TextStyles.defaultWithSize(14), TextStyles.semiBold, { color: DefaultColors.WHITE }]}
        >
          Find Friends
        </Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    minHeight: 300,
    borderRadius: 16,
    overflow: 'hidden',
    padding: 16,
    gap: 12,
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  pictures: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  sparkle: { width: 24, height: 24, resizeMode: 'contain' },
  low: { alignSelf: 'flex-end' },
  friends: { width: 160, height: 90, resizeMode: 'contain' },
  text: { textAlign: 'center' },
  ink: { color: DefaultColors.BLACK },
  icon: { width: 20, height: 20 },
  field: {
    width: '100%',
    height: 44,
    borderRadius: 22,
    overflow: 'hidden',
    flexDirection: 'row',
    backgroundColor: DefaultColors.WHITE,
  },
  // In browsers, the field would otherwise keep its default width and cut off the button.
  input: { flex: 1, minWidth: 0, paddingHorizontal: 16, outlineStyle: 'none' as 'solid' },
  find: { minWidth: '35%', paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
});

import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { getFullName } from '@/core/personNames';
import type { Contact } from '@/platform/contacts';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  contact: Contact;
  /** Phone number or email address. */
  contactInfo?: string;
  showInviteButton?: boolean;
  onSelect?: () => void;
  avatarSize?: number;
  style?: StyleProp<ViewStyle>;
}

export function PhoneContact({ contact, contactInfo, showInviteButton, onSelect, avatarSize = 40, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const name = getFullName(contact);
  return (
    <View style={[styles.row, style]}>
      <Avatar isLocal source={contact.picture} localUser={contact} size={avatarSize} />
      <View style={styles.words}>
        <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.regular, TextStyles.bold]}>
          {name}
        </Text>
        {contactInfo ? (
          <Text allowFontScaling={false} numberOfLines={1} style={[TextStyles.small, { color: Colors.BLACK_50 }]}>
            {contactInfo}
          </Text>
        ) : null}
      </View>
      {showInviteButton && contactInfo ? (
        <TouchableButton aria-label={`Invite ${name}`} style={styles.invite} onPress={onSelect}>
          <Text allowFontScaling={false} style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>
            Invite
          </Text>
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 20 },
  words: { flex: 1, gap: 2 },
  invite: { height: '100%', minWidth: 72, justifyContent: 'center', alignItems: 'flex-end', paddingRight: 12 },
});

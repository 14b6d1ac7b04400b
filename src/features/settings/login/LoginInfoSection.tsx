import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AuthManager } from '@/features/account/AuthManager';
import { push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

interface RowProps {
  label: string;
  value: string;
  isDimmed?: boolean;
  end?: ReactNode;
  /** Small text below the value. */
  note?: string;
  onPress?: () => void;
}

function Row({ label, value, isDimmed = false, end, note, onPress }: RowProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const grey = { color: Colors.BLACK_65 };
  const line = (
    <>
      <Text style={[TextStyles.unlucky, TextStyles.weightMedium, grey]}>{label}</Text>
      <View style={[styles.line, { borderBottomColor: Colors.ITEM_SEPARATOR }]}>
        <Text numberOfLines={1} style={[TextStyles.h5_5, styles.value, isDimmed && { color: Colors.BLACK_50 }]}>
          {value}
        </Text>
        {end}
      </View>
      {note ? <Text style={[TextStyles.small, styles.note, grey]}>{note}</Text> : null}
    </>
  );
  return onPress ? (
    <TouchableButton style={styles.row} onPress={onPress}>
      {line}
    </TouchableButton>
  ) : (
    <View style={styles.row}>{line}</View>
  );
}

/**
 * Users who signed up through Google, Apple or Facebook can't change their email address. Those who signed up by email
 * can, even if they connect such an account later.
 */
export const LoginInfoSection = observer(function LoginInfoSection() {
  const { Colors, TextStyles } = useTheme().Theme;
  const email = session.user.email?.trim();
  const hasOwnLogin = session.user.userCreatedVia === 'email';
  const facebook = !hasOwnLogin && AuthManager.fbConnected();
  const google = !hasOwnLogin && AuthManager.googleConnected();
  const apple = !hasOwnLogin && AuthManager.appleConnected();
  const isLocked = !!email && (facebook || google || apple);
  const edit = <Text style={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}>Edit</Text>;
  const lock = (
    <ZephrinImage source={ZephrinImages.SmallLock} alt="Locked" tintColor={Colors.BLACK_65} style={styles.lock} />
  );

  let note: string | undefined;
  if (isLocked) note = `Authorized with ${google ? 'Google' : apple ? 'Apple' : 'Facebook'}`;
  else if (!email && !apple) note = 'Email Required';

  return (
    <>
      <Row
        label="EMAIL"
        value={email || 'Enter your email'}
        isDimmed={!email || facebook || google}
        end={isLocked ? lock : email ? edit : null}
        note={note}
        onPress={isLocked ? undefined : () => push('EditEmail')}
      />
      {facebook || google ? null : (
        <Row label="PASSWORD" value="● ● ● ● ● ● ● ●" end={edit} onPress={() => push('EditPassword')} />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  row: { paddingTop: 16 },
  line: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12, borderBottomWidth: 1 },
  value: { flex: 1 },
  lock: { width: 16, height: 16, resizeMode: 'contain' },
  note: { marginTop: 6 },
});

import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { push } from '@/nav/navigationRef';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';

/** Shows the user's handle. Opens the screen to change it, unless it has already been changed. */
export const UsernameRow = observer(function UsernameRow() {
  const { Colors, TextStyles } = useTheme().Theme;
  const { handle = '', handleLocked = false } = session.user;
  const name = `@${handle.replace(/^@/, '')}`;
  return (
    <View style={styles.field}>
      <Text aria-hidden style={[TextStyles.unlucky, TextStyles.weightMedium, { color: Colors.BLACK_65 }]}>
        Username
      </Text>
      <TouchableButton
        aria-label={`Username: ${name}`}
        disabled={handleLocked}
        style={[styles.line, { borderBottomColor: Colors.ITEM_SEPARATOR }]}
        onPress={() => push('EditUsername')}
      >
        <Text numberOfLines={1} style={[TextStyles.h5_5, styles.name, handleLocked && { color: Colors.BLACK_50 }]}>
          {name}
        </Text>
        {handleLocked ? (
          <ZephrinImage source={ZephrinImages.SmallLock} alt="Locked" tintColor={Colors.BLACK_50} style={styles.lock} />
        ) : null}
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  field: { marginTop: 24 },
  line: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12, borderBottomWidth: 1 },
  name: { flex: 1 },
  lock: { width: 16, height: 16, resizeMode: 'contain' },
});

import { StyleSheet, Text, View } from 'react-native';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  avatarSize?: number;
  onPress(): void;
}

/** Invites to write something: it looks like the field that it opens. */
export function CommentCallToAction({ avatarSize = 25, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton aria-label="Add a comment" style={styles.row} onPress={onPress}>
      <Avatar user={session.user} size={avatarSize} />
      <View style={[styles.bubble, { borderColor: Colors.BLACK_15 }]}>
        <Text style={[TextStyles.unlucky, { color: Colors.BLACK_65 }]}>Add a comment...</Text>
      </View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  bubble: { flex: 1, height: 40, borderWidth: 1, borderRadius: 20, paddingHorizontal: 16, justifyContent: 'center' },
});

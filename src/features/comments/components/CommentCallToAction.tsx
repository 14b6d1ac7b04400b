import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  onPress(): void;
  ctaText?: string;
  /** Renders only the text, without the avatar and border. */
  textOnly?: boolean;
  textSize?: number;
  hideAvatar?: boolean;
  avatarSize?: number;
  /** Adds a button for attaching an item, and is called when it is pressed. */
  onAddAttachment?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A button that looks like the text field it opens. */
export function CommentCallToAction(props: Props) {
  const { onPress, ctaText = 'Add a comment...', textSize = 13, avatarSize = 25, onAddAttachment, style } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const label = ctaText.replace(/\.+$/, '');
  if (props.textOnly) {
    return (
      <TouchableButton aria-label={label} hitSlop={12} style={style} onPress={onPress}>
        <Text style={[TextStyles.defaultWithSize(textSize), { color: Colors.BLACK_65 }]}>{ctaText}</Text>
      </TouchableButton>
    );
  }
  return (
    <View style={[styles.row, style]}>
      <TouchableButton aria-label={label} style={[styles.row, styles.bar]} onPress={onPress}>
        {props.hideAvatar ? null : <Avatar user={session.user} size={avatarSize} />}
        <Text
          numberOfLines={1}
          style={[TextStyles.unlucky, styles.bubble, { color: Colors.BLACK_65, borderColor: Colors.BLACK_15 }]}
        >
          {ctaText}
        </Text>
      </TouchableButton>
      {onAddAttachment ? (
        <TouchableButton style={styles.add} onPress={onAddAttachment}>
          <Text style={[TextStyles.unlucky, TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}>+ Add</Text>
        </TouchableButton>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  bar: { flex: 1 },
  bubble: { flex: 1, borderWidth: 1, borderRadius: 20, paddingHorizontal: 16, paddingVertical: 11 },
  // Looks like part of the bubble, but can't be inside it, because a button can't contain another.
  add: { position: 'absolute', right: 0, height: 44, paddingHorizontal: 16, justifyContent: 'center' },
});

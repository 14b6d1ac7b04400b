import { observer } from 'mobx-react-lite';
import {
  ActivityIndicator,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { getFullName } from '@/core/personNames';
import type { User } from '@/core/types';
import { session } from '@/session/session';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { useFollowing } from '../useFollowing';

interface Props {
  user?: User | null;
  origin?: string;
  /** Reported to analytics when the user follows the person. */
  category?: string;
  /** Called after the user has followed, unfollowed or asked to follow the person. */
  onPress?: (userId: string) => void;
  style?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  /** Style of the button while the user can still follow the person. */
  activeButtonStyle?: StyleProp<ViewStyle>;
  activeTextStyle?: TextStyle;
  inactiveButtonStyle?: StyleProp<ViewStyle>;
  inactiveTextStyle?: TextStyle;
  loaderColor?: string;
  /** Replaces "Request sent" while a follow request is pending. */
  askedText?: string;
}

export const FollowLink = ({ user, ...props }: Props) =>
  user && user._id !== session.userId ? <Link user={user} {...props} /> : null;

const Link = observer(function Link(props: Props & { user: User }) {
  const { user, origin = 'Profile', category, onPress } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const { isFollowed, isAsked, isBusy, press, ...state } = useFollowing(user, { origin, category, onDone: onPress });
  const text = (isAsked && props.askedText) || state.text;
  const isActive = !isFollowed && !isAsked;
  const own = isActive ? props.activeTextStyle : props.inactiveTextStyle;
  const color = own?.color ?? (isActive ? Colors.PRIMARY_BLUE : Colors.BLACK_50);

  return (
    <View style={props.style}>
      <TouchableButton
        aria-label={`${text} ${getFullName(user)}`.trim()}
        aria-busy={isBusy}
        activeOpacity={0.7}
        disabled={isBusy || isAsked}
        hitSlop={{ top: 5, bottom: 4 }}
        style={[
          styles.button,
          { backgroundColor: Colors.WHITE },
          props.buttonStyle,
          isActive ? props.activeButtonStyle : props.inactiveButtonStyle,
        ]}
        onPress={press}
      >
        {isBusy ? (
          <ActivityIndicator size="small" color={(isActive && props.loaderColor) || color} />
        ) : (
          <Text
            allowFontScaling={false}
            numberOfLines={1}
            style={[TextStyles.regular, TextStyles.semiBold, styles.text, own, { color }]}
          >
            {text}
          </Text>
        )}
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  button: { height: 35, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
});

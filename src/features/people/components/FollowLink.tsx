import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { UserService } from '@/api/UserService';
import type { User } from '@/core/types';
import { session } from '@/session/session';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { following } from '../following';

interface Props {
  user: User;
  origin?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  /** While the user can still be followed. */
  activeButtonStyle?: StyleProp<ViewStyle>;
  activeTextStyle?: TextStyle;
}

/** Follows somebody with one tap, and stops following them after a question. */
export const FollowLink = observer(function FollowLink(props: Props) {
  const { user, origin = 'Profile', buttonStyle, activeButtonStyle, activeTextStyle } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [isBusy, setBusy] = useState(false);
  if (user._id === session.userId) return null;
  const isFollowed = UserService.isFollowing(user._id);
  const isAsked = !isFollowed && UserService.hasSentFollowRequestToUser(user._id);
  const isActive = !isFollowed && !isAsked;

  const press = () => {
    setBusy(true);
    const end = () => setBusy(false);
    if (isFollowed) following.showUnfollowAlert(user, origin, end);
    else following.handleFollow(user, origin, null, end);
  };
  const text = isAsked ? 'Request sent' : isFollowed ? 'Following' : 'Follow';
  const color = isActive ? (activeTextStyle?.color ?? Colors.PRIMARY_BLUE) : Colors.BLACK_50;

  return (
    <TouchableButton
      aria-label={text}
      aria-busy={isBusy}
      activeOpacity={0.7}
      disabled={isBusy || isAsked}
      style={[styles.button, { backgroundColor: Colors.WHITE }, buttonStyle, isActive && activeButtonStyle]}
      onPress={press}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <Text
          allowFontScaling={false}
          style={[TextStyles.regular, TextStyles.semiBold, isActive && activeTextStyle, { color }]}
        >
          {text}
        </Text>
      )}
    </TouchableButton>
  );
});

const styles = StyleSheet.create({ button: { height: 35, alignItems: 'center', justifyContent: 'center' } });

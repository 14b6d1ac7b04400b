import { memo, useState } from 'react';
import { Image, StyleSheet, Text, View, type ImageStyle, type StyleProp } from 'react-native';
import { Constants } from '@/core/Constants';
import { getRandomCoinColor } from '@/core/getRandomCoinColor';
import { getFullName, initialOf } from '@/core/personNames';
import { push } from '@/nav/navigationRef';
import { checks } from '@/session/checks';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';
import { missingReach } from '../touchArea';
import { useFailedPicture } from '../useFailedPicture';
import { ZephrinImage } from '../ZephrinImage';
import type { AvatarProps } from './types';

/** Returns the background for the initials. A user keeps the same color while the app runs. */
function coinColor({ user, isLocal }: AvatarProps) {
  if (isLocal || !user) return getRandomCoinColor();
  const { avatarCoinColors } = processState;
  const known =
    user._id === session.userId ? session.user.defaultCoinColor : user.defaultCoinColor || avatarCoinColors[user._id];
  return (avatarCoinColors[user._id] = known || getRandomCoinColor());
}

/** A person's photo, or their initials on a colored circle. */
export const UserAvatar = memo(function UserAvatar(props: AvatarProps) {
  const { user, isLocal, size, shadow, style, onPress, enableDefaultOnPress } = props;
  const { Colors, TextStyles } = useTheme().Theme;
  const [coin] = useState(() => coinColor(props));
  const { failed, setFailed } = useFailedPicture();

  const picture = user ? user.profileImageURL : props.source;
  const source = typeof picture === 'string' ? { uri: picture } : picture;
  const isVesk = checks.isVesk(user?._id);
  const shape = { width: size, height: size, borderRadius: isVesk ? 0 : size / 2 };
  const onError = () => source?.uri && setFailed(source.uri);
  const person = user ?? props.localUser;

  const hasPhoto = !!source?.uri && source.uri !== failed;
  const content =
    source && hasPhoto ? (
      isLocal ? (
        <Image source={source} alt="" style={shape} onError={onError} />
      ) : (
        <ZephrinImage source={source} style={shape} onError={onError} />
      )
    ) : (
      // Hidden from screen readers, because the name is usually displayed next to it.
      <View aria-hidden style={[shape, styles.coin, { backgroundColor: coin, borderColor: Colors.ITEM_OUTLINE }]}>
        <Text
          allowFontScaling={false}
          style={[
            TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, size / 2),
            { color: DefaultColors.WHITE, lineHeight: size },
          ]}
        >
          {(initialOf(person?.firstName) + initialOf(person?.lastName) || initialOf(person?.handle)).toUpperCase()}
        </Text>
      </View>
    );

  const box = [
    { backgroundColor: isVesk ? 'transparent' : hasPhoto ? DefaultColors.WHITE : coin },
    shape,
    shadow && [shadow, styles.raised],
    style,
  ];
  if (!onPress && !enableDefaultOnPress) {
    if (hasPhoto && !isLocal && !shadow)
      return <ZephrinImage source={source} style={box as StyleProp<ImageStyle>} onError={onError} />;
    return <View style={box}>{content}</View>;
  }
  return (
    <TouchableButton
      aria-label={props.label ?? `${getFullName(person ?? {})}’s profile`}
      hitSlop={missingReach(size)}
      style={box}
      onPress={() => (onPress ? onPress(user) : push('ProfileDetail', { userId: user?._id }))}
    >
      {content}
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  // Without the border, one of the circle's possible colors would blend into the background of dark pages.
  coin: { borderWidth: StyleSheet.hairlineWidth, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  raised: { elevation: 4 },
});

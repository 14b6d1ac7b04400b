import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { inSentence } from '@/core/personNames';
import type { User } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { useTheme } from '@/ui/theme/useTheme';
import { displayName, shortName } from './name/displayName';
import { TextLink } from './text/TextLink';
import { TouchableButton } from './TouchableButton';
import { ZephrinImage } from './ZephrinImage';

const { VIP, PUBLISHER, INFLUENCER } = Constants.USER_STATUS;

interface Props {
  user?: User | null;
  /** Puts the first name above the last name. */
  multiline?: boolean;
  /** Renders inline text, for use within a sentence. */
  inlined?: boolean;
  onPress?: () => void;
  /** Opens the person's profile when pressed, if they have one. */
  enableDefaultOnPress?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Style of the "verified" badge. Inline text only uses its height, as the size of the badge. */
  verifiedBadgeStyle?: StyleProp<ImageStyle>;
  appendedText?: string;
  appendedTextStyle?: StyleProp<TextStyle>;
  getAppendedText?: () => ReactNode;
  /**
   * Maximum number of lines. Ignored if `multiline` is set. With 1, the last name is also abbreviated ("Ann L."),
   * unless `inlined` is set.
   */
  limitLines?: number;
}

export function BadgedName({ user, ...props }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  if (!user) return null;

  const { style, textStyle, verifiedBadgeStyle, limitLines } = props;
  const badged = user.verified || user.status === INFLUENCER;
  const hasProfile = user.status !== PUBLISHER && !(user.hidden && user.status === VIP);
  const openProfile = () => push('ProfileDetail', { userId: user._id });
  const press = props.onPress ?? (props.enableDefaultOnPress && hasProfile ? openProfile : undefined);
  const nameStyle = [TextStyles.regular, textStyle];

  const badge = badged ? (
    <ZephrinImage
      source={ZephrinImages.VerifiedProfileIcon}
      alt="Verified"
      style={[styles.badge, verifiedBadgeStyle]}
    />
  ) : null;
  const appended = props.appendedText ? (
    <Text allowFontScaling={false} style={[TextStyles.regular, props.appendedTextStyle]}>
      {props.appendedText}
    </Text>
  ) : null;

  if (props.multiline) {
    const line = (text: string | undefined, lines: number) => (
      <Text
        allowFontScaling={false}
        numberOfLines={lines}
        ellipsizeMode="middle"
        style={[styles.name, ...nameStyle]}
        onPress={props.onPress}
      >
        {text}
      </Text>
    );
    return (
      <View shouldRasterizeIOS style={[styles.column, style]}>
        {line(user.firstName, 1)}
        <View style={styles.lastName}>
          {user.lastName ? line(user.lastName, 2) : null}
          {badge}
        </View>
        {appended}
      </View>
    );
  }

  if (props.inlined) {
    const size = Number(StyleSheet.flatten(verifiedBadgeStyle)?.height) || 12;
    const name = (
      <>
        {inSentence(displayName(user))}
        {badged ? ' ' : null}
        {badged ? <Glyph name="checkCircle" size={size} color={Colors.BADGE} label="Verified" /> : null}
      </>
    );
    const text = { allowFontScaling: false, numberOfLines: limitLines, style: [styles.name, ...nameStyle] };
    return (
      <View shouldRasterizeIOS style={[styles.row, style]}>
        {/* All of the text can be pressed, but only the name is a link, because another link may follow it. */}
        <Text {...text} onPress={press}>
          {press ? <TextLink onPress={press}>{name}</TextLink> : name}
          {appended}
          {props.getAppendedText?.()}
        </Text>
      </View>
    );
  }

  const name = (
    <>
      <Text allowFontScaling={false} numberOfLines={limitLines} style={[styles.name, ...nameStyle]}>
        {limitLines === 1 ? shortName(user) : displayName(user)}
      </Text>
      {badge}
    </>
  );
  return (
    <View shouldRasterizeIOS style={[styles.row, style]}>
      {press ? (
        <TouchableButton role="link" hitSlop={REACH} style={[styles.row, styles.name]} onPress={press}>
          {name}
        </TouchableButton>
      ) : (
        <View style={[styles.row, styles.name]}>{name}</View>
      )}
      {appended}
    </View>
  );
}

/** Extends the touch target on every side except the left, where the person's picture is. */
const REACH = { top: 14, bottom: 14, right: 12 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  column: { alignItems: 'center' },
  lastName: { flexDirection: 'row', alignItems: 'flex-end' },
  // In browsers, a flex item is at least as wide as its longest word unless it has a minimum width.
  name: { flexShrink: 1, minWidth: 0 },
  badge: { width: 14, height: 14, marginLeft: 2 },
});

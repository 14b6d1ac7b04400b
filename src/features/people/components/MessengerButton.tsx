import { Image, Platform, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { peopleEvents } from '@/analytics/events/people';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { usePressGuard } from '@/core/pressGuard';
import { push } from '@/nav/navigationRef';
import { dialogs } from '@/platform/dialogs';
import { Gradient } from '@/platform/Gradient';
import { links } from '@/platform/links';
import { otherApps } from '@/platform/otherApps';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  origin?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

const BLUES = ['rgb(9, 79, 240)', 'rgb(23, 184, 254)'] as const;

const storePage = () =>
  Device.isAndroid()
    ? 'https://play.google.com/store/apps/details?id=com.facebook.orca'
    : 'https://apps.apple.com/us/app/messenger/id454638411';

const offerToInstall = () =>
  dialogs.alert('Install Messenger?', 'Would you like to leave Korvanta and install Messenger?', [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Install', onPress: () => links.open(storePage()) },
  ]);

/** Offers other ways to invite, because browsers can't check whether Messenger is installed. */
const offerOtherWays = (origin: string) =>
  dialogs.alert(
    'Not available in a browser',
    'To invite friends via Messenger, use the app on your phone. Here are other ways:',
    [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Link, email or phone', onPress: () => push('Invite', { origin }) },
    ],
  );

export function MessengerButton({ origin = 'Unknown', disabled, style }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const invite = usePressGuard(async () => {
    const link = encodeURIComponent(Constants.INVITE_URL + session.userId);
    if (!(await otherApps.open(`fb-messenger://share?link=${link}`)))
      return Platform.OS === 'web' ? offerOtherWays(origin) : offerToInstall();
    peopleEvents.invitedFriend({ mechanism: 'FB', origin });
  });
  return (
    <View style={[styles.ground, { backgroundColor: Colors.WHITE }, style]}>
      <TouchableButton
        activeOpacity={0.7}
        disabled={disabled}
        style={[styles.button, disabled && styles.off]}
        onPress={() => invite()}
      >
        <Gradient colors={BLUES} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={StyleSheet.absoluteFill} />
        <Image source={ZephrinImages.MessengerIcon} alt="" tintColor={DefaultColors.WHITE} style={styles.icon} />
        <Text style={[TextStyles.regular, TextStyles.semiBold, { color: DefaultColors.WHITE }]}>
          Invite via Messenger
        </Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { alignItems: 'stretch', padding: 16 },
  button: {
    height: 44,
    borderRadius: 8,
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
  },
  off: { opacity: 0.5 },
  icon: { width: 30, height: 30 },
});

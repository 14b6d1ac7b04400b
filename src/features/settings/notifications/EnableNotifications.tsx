import { Image, Platform, StyleSheet, Text, View } from 'react-native';
import { track } from '@/core/analytics';
import { Device } from '@/core/Device';
import { overlays } from '@/nav/overlays';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PillButton } from '@/ui/kit/PillButton';
import { useTheme } from '@/ui/theme/useTheme';

function openSettings() {
  track('Device Settings Selected');
  void overlays.openAppSettings();
}

export function EnableNotifications() {
  const { TextStyles } = useTheme().Theme;
  const heading = (
    <Text role="heading" style={[TextStyles.h2, TextStyles.weightBold]}>
      Turn On Notifications
    </Text>
  );
  if (Platform.OS === 'web') {
    return (
      <View style={styles.page}>
        {heading}
        <Text style={[TextStyles.h5, styles.text]}>
          To get notifications from Korvanta, allow them in your browser&apos;s site settings, next to the web address.
        </Text>
      </View>
    );
  }
  const system = Device.isIOS() ? 'iOS' : 'Android';
  const button = `Open ${system} Settings`;
  const steps = [
    [ZephrinImages.SettingsIcon, `Tap on "${button}"`],
    [ZephrinImages.NotificationIcon, 'Tap "Notifications"'],
    [ZephrinImages.ToggleIcon, `Turn "${Device.isIOS() ? 'Allow' : 'Show'} Notifications" On`],
  ] as const;
  return (
    <View style={styles.page}>
      {heading}
      <Text style={[TextStyles.h5, styles.text]}>
        To get notifications from Korvanta, you&apos;ll need to enable them in {system} Settings.
      </Text>
      <Text style={[TextStyles.h5, TextStyles.weightBold]}>Here&apos;s how:</Text>
      {steps.map(([picture, text], index) => (
        <View key={text} style={styles.step}>
          <Text style={[TextStyles.h5, TextStyles.weightBold]}>{index + 1}.</Text>
          <Image source={picture} alt="" style={styles.picture} />
          <Text style={[TextStyles.h5, styles.text, styles.words]}>{text}</Text>
        </View>
      ))}
      <View style={styles.button}>
        <PillButton text={button} onPress={openSettings} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 20, paddingVertical: 24 },
  text: { lineHeight: 23 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  picture: { width: 28, height: 28, resizeMode: 'contain' },
  words: { flex: 1 },
  button: { marginTop: 12 },
});

import { useEffect, useMemo, useRef } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import { usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { push } from '@/nav/navigationRef';
import { useBack } from '@/nav/useBack';
import { Gradient } from '@/platform/Gradient';
import { permissions } from '@/platform/permissions';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { SparkleIcon } from '@/ui/icons/SparkleIcon';
import { Avatar } from '@/ui/kit/Avatar';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { ProgressRing } from '@/ui/kit/ProgressRing';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { setUpFlow } from '../setUpFlow';

const HEADER = { ...NavigationHeaders.defaultHeader(''), ...NavigationHeaders.noWayBack() };
const ORIGIN = { origin: 'Onboarding' };

export function OnboardingContactsPermission() {
  const { TextStyles } = useTheme().Theme;
  const white = { color: DefaultColors.WHITE };

  useEffect(() => onboardingEvents.viewedConnectedContactsPermissionScreen(ORIGIN), []);
  useBack(() => {});
  const left = useRef(false);
  const goOn = useStable(() => {
    if (left.current) return;
    left.current = true;
    onboardingEvents.nextPressedOnConnectedContacts(ORIGIN);
    setUpFlow.navigateToFinishOnboarding();
  });
  useHeaderOptions(useMemo(() => ({ ...HEADER, ...NavigationHeaders.mainAction('Skip', goOn) }), [goOn]));

  const find = usePressGuard(async () => {
    const isGranted = (await permissions.request('contacts')) === 'granted';
    onboardingEvents[isGranted ? 'trackContactsAllowed' : 'trackContactsDenied'](ORIGIN);
    if (!isGranted) goOn();
    else if (!left.current) push('OnboardingInviteContacts');
  });

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.user}>
        <ProgressRing label="Account set-up" percent={90} radius={30} width={4}>
          <Avatar user={session.user} size={48} />
        </ProgressRing>
        <Text style={[TextStyles.h4, TextStyles.semiBold, styles.name]}>{getFullName(session.user)}</Text>
      </View>
      <View style={styles.card}>
        <Gradient colors={['#6E4BD8', '#2B1B66']} style={StyleSheet.absoluteFill} />
        <View style={styles.pictures}>
          <SparkleIcon size={24} color={DefaultColors.WHITE} />
          <Image source={ZephrinImages.FriendsGroup} alt="" resizeMode="contain" style={styles.friends} />
          <SparkleIcon size={24} color={DefaultColors.WHITE} />
        </View>
        <Text role="heading" style={[TextStyles.h2, TextStyles.semiBold, styles.text, white]}>
          Find your friends on Korvanta!
        </Text>
        <Text style={[TextStyles.h5, styles.text, white]}>
          See who you know on Korvanta to follow their recommendations in your Friends feed.
        </Text>
        <ModalButton
          light
          text="Find friends"
          icon={<Image source={ZephrinImages.OnboardingContactIcon} alt="" resizeMode="contain" style={styles.icon} />}
          onPress={() => find()}
        />
      </View>
    </ScrollView>
  );
}
OnboardingContactsPermission.navigationOptions = HEADER;

export default OnboardingContactsPermission;

const styles = StyleSheet.create({
  page: { ...Columns.form, padding: Constants.PAGE_SIDE, gap: 24 },
  user: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
  card: { borderRadius: 16, overflow: 'hidden', padding: 24, gap: 16, alignItems: 'center' },
  pictures: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  friends: { width: 160, height: 120 },
  text: { lineHeight: 26, textAlign: 'center' },
  icon: { width: 20, height: 20 },
});

import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { FeatureManager } from '@/features/account/FeatureManager';
import { permissionFlows } from '@/features/account/permissionFlows';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { closeSelf } from '@/nav/closeSelf';
import { popToTop, push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { links } from '@/platform/links';
import { permissions } from '@/platform/permissions';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const location = 'Ask';

export function AskNotificationModal({ navigation, route }: ScreenProps<'AskNotificationModal'>) {
  const { TextStyles } = useTheme().Theme;
  /** Whether "Turn On Notifications" opens a page that explains how to do that, instead of the system's settings. */
  const [isExplained] = useState(() =>
    FeatureManager.isActive(Constants.FEATURE_FLAGS.ASK_ENABLE_NOTIFICATIONS_SHOW_INSTRUCTIONS),
  );
  const close = () => closeSelf({ navigation, route });

  const begin = useStable(() => {
    const askPushNoteVariant = isExplained ? 'ShownInstructions' : 'NotShownInstructions';
    track('Notification Permission - Loaded', { location, askPushNoteVariant });
    let isOpen = true;
    const subscription = EventEmitterManager.addListener(null, Constants.APP_EVENTS.RESUME, () =>
      permissionFlows.isAuthorized((authorized) => {
        track('Notification Permission - Authorization', { authorized, location });
        if (!authorized || !isOpen) return;
        if (isExplained) popToTop();
        else close();
      }),
    );
    return () => {
      isOpen = false;
      subscription.remove();
    };
  });
  useEffect(begin, [begin]);

  const accept = usePressGuard(async () => {
    if (isExplained) return push('NotificationSettings');
    // The iOS settings have no switch for the app's notifications until the app has requested permission.
    if ((await permissions.check('notifications')) !== 'denied') return void links.openSettings();
    permissionFlows.initiateRequestPermissionFlowWithBackup(location, (granted) => granted && close());
  });
  const dismiss = () => {
    track('Notification Permission - No Thanks Touched', { location });
    close();
    if (isExplained) walkthroughs.checkAskShareStatus();
  };
  return (
    <Layer label="Your Ask is Live!" ground={DefaultColors.BLACK_50} onClose={close}>
      <ModalCard style={styles.card}>
        <Image source={ZephrinImages.AskIcon} alt="" resizeMode="contain" style={styles.icon} />
        <Text role="heading" style={[TextStyles.h2, TextStyles.semiBold, styles.text]}>
          Your Ask is Live!
        </Text>
        <Text style={[TextStyles.h5, styles.text]}>Get notified when you get a suggestion.</Text>
        <ModalButton dark text="Turn On Notifications" onPress={() => accept()} />
        <ModalLink text="Maybe Later" onPress={dismiss} />
      </ModalCard>
    </Layer>
  );
}
AskNotificationModal.navigationOptions = { headerShown: false };

export default AskNotificationModal;

const styles = StyleSheet.create({
  card: {
    maxWidth: 335,
    minHeight: '53%',
    padding: 24,
    justifyContent: 'center',
  },
  icon: { width: 80, height: 80 },
  text: { textAlign: 'center' },
});

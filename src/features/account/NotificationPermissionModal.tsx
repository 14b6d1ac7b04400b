import { useEffect, useRef } from 'react';
import { Image, StyleSheet, Text } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { CacheManager } from '@/session/cache/CacheManager';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { useTheme } from '@/ui/theme/useTheme';
import { PermissionButtons } from './permission/PermissionButtons';
import { permissionFlows } from './permissionFlows';

const WHERE = { location: 'Recommended Returning Series' };

/** Offers notifications to a user who has just recommended a returning series. */
function PermissionCard({ navigation, route }: ScreenProps<'NotificationPermissionModal'>) {
  const { TextStyles } = useTheme().Theme;
  const closed = useRef(false);
  useEffect(() => {
    closed.current = false;
    track('Notification Permission - Loaded', WHERE);
    return () => void (closed.current = true);
  }, []);

  const close = () => {
    CacheManager.setItem(Constants.NOTE_PERMISSION_ON_REC_DISMISSED, true);
    closeSelf({ navigation, route });
  };
  const accept = usePressGuard(() => {
    track('Notification Permission - Allow Notifications Touched', WHERE);
    permissionFlows.initiateRequestPermissionFlow(WHERE.location, (granted) => {
      // A browser's prompt is outside the page, so the user may have closed the card before answering.
      if (closed.current) return;
      if (granted) close();
      else permissionFlows.openBackupRequestPermissionModal(close);
    });
  });
  const dismiss = () => {
    track('Notification Permission - No Thanks Touched', WHERE);
    close();
  };

  return (
    <Layer label="Don't miss out!" onClose={close}>
      <ModalCard style={styles.card} onPress={close}>
        <Image
          source={ZephrinImages.NotificationArtReturningSeries}
          alt=""
          resizeMode="contain"
          style={styles.picture}
        />
        <Text
          role="heading"
          allowFontScaling={false}
          style={[TextStyles.h2, TextStyles.semiBold, TextStyles.center, styles.headline]}
        >
          Don&apos;t miss out!
        </Text>
        <Text allowFontScaling={false} style={[TextStyles.h6, TextStyles.center, styles.description]}>
          Turn on notifications so we can notify you when the series return!
        </Text>
        <PermissionButtons onAccept={accept} onDismiss={dismiss} />
      </ModalCard>
    </Layer>
  );
}

export const NotificationPermissionModal = withModalBehavior(PermissionCard);

export default NotificationPermissionModal;

const styles = StyleSheet.create({
  card: { gap: 0, paddingVertical: 32, paddingHorizontal: 24 },
  picture: { width: '100%', maxWidth: 305, height: 'auto', aspectRatio: 305 / 240 },
  headline: { fontSize: 24, lineHeight: 28 },
  description: { lineHeight: 20, marginTop: 16, marginBottom: 25 },
});

import { useEffect } from 'react';
import { StyleSheet, Text, useWindowDimensions } from 'react-native';
import { listEvents } from '@/analytics/events/lists';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ShareListRequest } from '@/core/events';
import { listSharing } from '@/features/sharing/listSharing';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { TriangleIsometric } from '@/ui/kit/Triangle';
import { useAsked } from '@/ui/kit/useAsked';
import { useTheme } from '@/ui/theme/useTheme';

const { ACTION_TAB_BAR_HEIGHT, ACTION_TAB_BAR_MARGIN, EVENTS, NAV } = Constants;

function readRequest([request]: [ShareListRequest]) {
  if (request.fromSpark) listEvents.showedShareAutolistPopup({ origin: request.origin });
  return request;
}

/**
 * Shows where to find a new list and offers to share it. Mounted once, next to the navigator, and opened by an event.
 */
export function ShareListModal() {
  const [request, hide] = useAsked(EVENTS.SHOW_SHARE_LIST_MODAL, readRequest);
  const { Colors, TextStyles } = useTheme().Theme;
  const { width } = useWindowDimensions();

  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, NAV.TAB_ON_PRESS, hide);
    return () => subscription.remove();
  }, [hide]);

  if (!request) return null;
  const { list, origin, fromSpark } = request;
  const share = () => {
    hide();
    void listSharing.shareListRichActionSheet({ list, origin, fromSpark });
  };
  const later = () => {
    if (fromSpark) listEvents.dismissedShareAutolistPopup({ origin });
    hide();
  };

  return (
    <Layer isModal={false} style={styles.layer} contentStyle={styles.content} onClose={hide}>
      <ModalCard style={styles.card}>
        <Text role="heading" style={[TextStyles.weightMedium, styles.title, { color: Colors.BLACK }]}>
          Your new list is live!
        </Text>
        <Text style={[TextStyles.h5_5, styles.text]}>
          {"Lists you create and lists you've saved are in the My Stuff tab!"}
        </Text>
        <ModalButton text="Share my list" minWidth={190} onPress={share} />
        <ModalLink text="Maybe later" onPress={later} />
      </ModalCard>
      <TriangleIsometric
        size={16}
        rotate={180}
        color={Colors.WHITE}
        style={[styles.pointer, { left: (width - 2 * ACTION_TAB_BAR_MARGIN) * (7 / 8) }]}
      />
    </Layer>
  );
}

const styles = StyleSheet.create({
  // Leaves the tab bar uncovered, because the card points at the last tab.
  layer: { bottom: ACTION_TAB_BAR_HEIGHT },
  content: { justifyContent: 'flex-end', paddingBottom: 21 },
  card: { alignSelf: 'flex-end', paddingHorizontal: 24, paddingVertical: 28 },
  title: { fontSize: 24, lineHeight: 30, textAlign: 'center' },
  text: { lineHeight: 22, textAlign: 'center', marginBottom: 8 },
  pointer: { position: 'absolute', bottom: 5 },
});

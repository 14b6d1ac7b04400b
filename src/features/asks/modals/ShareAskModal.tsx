import { Image, StyleSheet, Text } from 'react-native';
import { askEvents } from '@/analytics/events/asks';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import type { Ask } from '@/core/types';
import { askSharing } from '@/features/sharing/askSharing';
import { openSystemSheet } from '@/features/sharing/systemSheet';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useAsked } from '@/ui/kit/useAsked';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const readAsk = ([ask]: [Ask]) => ask;

export function ShareAskModal() {
  const [ask, hide] = useAsked(Constants.EVENTS.SHOW_SHARE_ASK_MODAL, readAsk);
  const { Colors, TextStyles } = useTheme().Theme;
  if (!ask) return null;

  const share = () => {
    if (Device.isAndroid()) hide();
    const place = ask.displayLocation ? `${ask.displayLocation} ` : '';
    const wish = `Hey ${place} friend! Can you help me with a ${ask.categories?.[0] ?? ''} recommendation?`;
    const message = `${wish}\n${askSharing.getShareUrl({ ask })}`;
    openSystemSheet({ message, subject: 'I could use your help!' }, (isShared) => {
      hide();
      if (isShared) askEvents.sharedAsk({ ask, origin: 'Post-Creation Modal' });
    });
  };
  return (
    <Layer onClose={hide}>
      <ModalCard style={styles.card}>
        <TouchableButton aria-label="Close" style={styles.close} onPress={hide}>
          <CloseXIcon size={16} fill={Colors.BLACK} />
        </TouchableButton>
        <Text role="heading" style={[TextStyles.h4, TextStyles.bold]}>
          Your question is good to go!
        </Text>
        <Text style={TextStyles.regular}>Your followers will see it for seven days.</Text>
        <TouchableButton style={styles.pill} onPress={share}>
          <Gradient colors={DefaultColors.GRADIENTS.PRIMARY as readonly [string, string]} style={styles.ground}>
            <Image source={ZephrinImages.ShareIcon} alt="" tintColor={DefaultColors.WHITE} style={styles.icon} />
            <Text style={[TextStyles.h5, TextStyles.bold, styles.white]}>Share your question</Text>
          </Gradient>
        </TouchableButton>
      </ModalCard>
    </Layer>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 200, padding: 16, gap: 12, justifyContent: 'center' },
  close: { ...touchSquare, position: 'absolute', top: 0, left: 0 },
  pill: { borderRadius: 24, overflow: 'hidden', marginTop: 8 },
  ground: { height: 48, paddingHorizontal: 24, flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 20, height: 20 },
  white: { color: DefaultColors.WHITE },
});

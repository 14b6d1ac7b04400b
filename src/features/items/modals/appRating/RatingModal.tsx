import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { appRatingEvents } from '@/analytics/events/appRating';
import { usePressGuard } from '@/core/pressGuard';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { RatingHelper } from '../../RatingHelper';

const MAX_WIDTH = 420;

function AppRatingQuestion({ navigation, route }: ScreenProps<'RatingModal'>) {
  const { TextStyles } = useTheme().Theme;
  const window = useWindowDimensions();
  const width = Math.min(window.width - 48, MAX_WIDTH);

  const answer = usePressGuard((enjoysIt: boolean) => {
    closeSelf({ navigation, route });
    if (enjoysIt) {
      appRatingEvents.selectedLoveOnKorvantaPopup(RatingHelper.reason);
      void RatingHelper.handleLove();
    } else {
      appRatingEvents.selectedNoLoveOnKorvantaPopup(RatingHelper.reason);
      RatingHelper.handleFeedback();
    }
  });

  return (
    <Layer label="Hi, there!" ground={DefaultColors.BLACK_70} onLayout={() => route.params?.onRender?.()}>
      <ModalCard style={[styles.card, { width }]}>
        <Image
          source={ZephrinImages.RatingHelperSparkles}
          alt=""
          resizeMode="contain"
          style={[styles.sparkles, { width: width * 0.95 }]}
        />
        <Text role="heading" style={[TextStyles.h1_5, TextStyles.weightMedium, styles.title]}>
          Hi, there!
        </Text>
        <Text style={[TextStyles.h5_5, styles.question]}>Are you enjoying Korvanta?</Text>
        <View style={styles.yes}>
          <ModalButton wide text="Yes I am!" onPress={() => answer(true)} />
        </View>
        <ModalLink text="Not really" onPress={() => answer(false)} />
      </ModalCard>
    </Layer>
  );
}

export const RatingModal = withModalBehavior(AppRatingQuestion);
export default RatingModal;

const styles = StyleSheet.create({
  card: { gap: 0, padding: 24, paddingBottom: 10 },
  sparkles: { position: 'absolute', top: 0, left: 0, height: 70, pointerEvents: 'none' },
  title: { marginTop: 15, textAlign: 'center', lineHeight: 30 },
  question: { marginTop: 9, textAlign: 'center', lineHeight: 22 },
  yes: { marginTop: 28 },
});

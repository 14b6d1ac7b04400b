import { useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Button } from '@/ui/kit/Button';
import { AddedToListToast } from '@/ui/kit/toast/AddedToListToast';
import { ZephrinModal, type ModalControls } from '@/ui/kit/ZephrinModal';
import { useTheme } from '@/ui/theme/useTheme';
import { Openers } from '../Openers';
import type { Samples } from '../Section';

const picture = (name: string) => `${location.origin}/pictures/poster/movies/${name}.png`;

const OPENERS: Record<string, () => void> = {
  'One picture': () => push('ImageModal', { image: picture('502044') }),
  'Three pictures': () => push('ImageModal', { images: ['502044', '535763', '539571'].map(picture), initialIndex: 2 }),
  Video: () => push('VideoModal', { videoUrl: `${location.origin}/pictures/backdrop/movies/502044.png?embed` }),
  'Small message': () =>
    push('SmallCenteredModal', {
      image: ZephrinImages.BookmarkActiveIcon,
      message: 'Saved to',
      categoryText: 'Want to Watch',
      timeToDisplay: 4,
    }),
  'Ended offer': () =>
    push('PromoModal', { promo: { modalText: 'This offer ended yesterday.', modalButton: 'Back to Today' } }),
  Tip: () => push('TasteItModal'),
  'Terms page': () => push('Terms', { uri: `${location.origin}/terms-of-service` }),
  'Toast with an action': () =>
    overlays.showTodayToast({ message: 'Item added to **Want to Watch**', actionText: 'Undo' }),
  'Toast with a text': () =>
    overlays.showToast({ position: 'flex-start', bodyText: 'Your streaming services are set.', pointerEvents: 'auto' }),
  'Toast with a body': () =>
    overlays.showToast({
      position: 'flex-start',
      pointerEvents: 'auto',
      renderBody: () => <AddedToListToast addedToString="Want to Watch" />,
    }),
};

function Page() {
  const modal = useRef<ModalControls>(null);
  const { TextStyles } = useTheme().Theme;
  return (
    <>
      <Button
        text="Page over everything"
        backgroundStyle={styles.opener}
        onPress={() => modal.current?.toggleVisibility()}
      />
      <ZephrinModal ref={modal} showLeftButton showRightButton onRequestClose={() => modal.current?.toggleVisibility()}>
        <Text style={[TextStyles.h5, styles.text]}>A page of its own.</Text>
      </ZephrinModal>
    </>
  );
}

export const layers: Samples = {
  'Modals; ZephrinToast, AddedToListToast': () => <Openers of={OPENERS} />,
  ZephrinModal: Page,
};

const styles = StyleSheet.create({
  opener: { borderRadius: 22 },
  text: { padding: 16 },
});

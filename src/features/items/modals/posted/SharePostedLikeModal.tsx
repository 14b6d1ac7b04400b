import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { nameOf } from '@/core/nameOf';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from '../../components/images/ItemDisplayImage';

/** Confirms that an item was posted and offers to share it. */
function PostedCard({ navigation, route }: ScreenProps<'SharePostedLikeModal'>) {
  const { item, origin } = route.params ?? {};
  const { TextStyles } = useTheme().Theme;
  const hide = () => closeSelf({ navigation, route });

  // Without an item, there is no button to close the card, so it closes itself.
  const isEmpty = !item;
  useEffect(() => {
    if (isEmpty) closeSelf({ navigation, route });
  }, [isEmpty, navigation, route]);
  if (!item) return null;

  const share = () => {
    hide();
    push('RichShareModal', { origin, share: { title: 'Share item' }, item });
  };
  return (
    <Layer label="Posted!" ground={DefaultColors.BLACK_70}>
      <ModalCard style={styles.card}>
        <View style={styles.picture}>
          <ItemDisplayImage item={item} hideEars />
        </View>
        <Text role="heading" style={[TextStyles.h2, TextStyles.bold]}>
          Posted!
        </Text>
        <Text style={[TextStyles.h5_5, styles.text]}>{`${nameOf(item, 'Your post')} posted successfully.`}</Text>
        <View style={styles.share}>
          <ModalButton text="Share" onPress={share} />
        </View>
        <ModalLink text="Maybe later" onPress={hide} />
      </ModalCard>
    </Layer>
  );
}

export const SharePostedLikeModal = withModalBehavior(PostedCard);
export default SharePostedLikeModal;

const styles = StyleSheet.create({
  card: { maxWidth: 335, minHeight: 434, gap: 0, padding: 33, justifyContent: 'center' },
  picture: { width: 94, height: 147, marginBottom: 24 },
  text: { width: 271, marginTop: 5, textAlign: 'center', lineHeight: 23 },
  share: { width: 190, marginTop: 18 },
});

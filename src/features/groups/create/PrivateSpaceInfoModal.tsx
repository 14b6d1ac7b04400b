import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Glyph } from '@/ui/icons/Glyph';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { InfoIcon } from '../components/InfoIcon';

function PrivateSpaceInfo({ navigation, route }: ScreenProps<'PrivateSpaceInfoModal'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const text = [TextStyles.regular, styles.text, { color: Colors.BLACK }];
  const close = () => closeSelf({ navigation, route });
  return (
    <Layer label="About private groups" ground={DefaultColors.BLACK_40} onClose={close} contentStyle={styles.page}>
      <View style={[styles.card, { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE }]}>
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.about}>
            <InfoIcon />
            <Text style={[TextStyles.regular, { color: Colors.BLACK }]}>About</Text>
          </View>
          <Image source={ZephrinImages.UserEduPrivateGroups} alt="" style={styles.picture} />
          <View style={styles.words}>
            <Text role="heading" style={[TextStyles.semiBold, styles.title]}>
              Private Groups
            </Text>
            <Text style={text}>
              Share recommendations back and forth, see what friends suggest or discuss your favorites. Your interests,
              your people!
            </Text>
            <Text style={text}>Create as many private groups as you want!</Text>
          </View>
          <View style={styles.button}>
            <ModalButton dark minWidth={91} text="Got it" onPress={close} />
          </View>
        </ScrollView>
        <TouchableButton aria-label="Close" style={styles.close} onPress={close}>
          <Glyph name="close" size={20} color={Colors.BLACK} line={2} />
        </TouchableButton>
      </View>
    </Layer>
  );
}

export const PrivateSpaceInfoModal = withModalBehavior(PrivateSpaceInfo);
export default PrivateSpaceInfoModal;

const styles = StyleSheet.create({
  page: { alignItems: 'center' },
  card: {
    width: 335,
    maxWidth: '100%',
    height: 477,
    maxHeight: '100%',
    borderRadius: 20,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
    boxShadow: [{ offsetX: 0, offsetY: 2, blurRadius: 4, color: 'rgba(0, 0, 0, 0.25)' }],
  },
  content: { flexGrow: 1, paddingBottom: 20 },
  about: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 16, paddingBottom: 0 },
  picture: { width: '100%', height: 170, resizeMode: 'contain' },
  words: { paddingHorizontal: Constants.PAGE_SIDE, gap: 8 },
  title: { fontSize: 24, lineHeight: 30, color: '#FFB45C' },
  text: { lineHeight: 20 },
  button: { alignSelf: 'center', marginTop: 24 },
  close: { ...touchSquare, position: 'absolute', top: 6, right: 6 },
});

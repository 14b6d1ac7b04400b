import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import type { ProductCard } from '@/core/cardTypes';
import { Constants } from '@/core/Constants';
import { useStores } from '@/features/stores/StoreContext';
import { windowEdges } from '@/platform/WindowEdges';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { wholePicture } from '@/ui/theme/wholePicture';
import { cardStyles } from '../cardStyles';
import { mediaTop } from '../mediaTop';
import { useTodayProductActions } from '../productSets/useTodayProductActions';
import { ProductPicture } from './ProductPicture';

const { BLACK, WHITE } = DefaultColors;
const actionType = ({ type, reasonType }: ProductCard) => (type === 'product' ? reasonType : type);

/** A card that suggests something to do in the app, such as inviting friends. */
export const NewTodayProductCard = ({ item }: { item: ProductCard }) => <Card key={actionType(item)} item={item} />;

const Card = observer(function Card({ item }: { item: ProductCard }) {
  const { todayOrigin: origin } = useStores().todayStore;
  const { TextStyles } = useTheme().Theme;
  const actions = useTodayProductActions({ item, origin, type: actionType(item) });
  const { user, primary, isBusy, secondary, overflow } = actions;
  const color = { color: item.isLight ? BLACK : WHITE };
  const picture = (item.image ?? actions.image) as ImageSourcePropType | string | undefined;

  return (
    <View style={cardStyles.card}>
      <Image
        source={item.isLight ? ZephrinImages.TodayProductLightBg : ZephrinImages.TodayProductDarkBg}
        alt=""
        resizeMode="cover"
        style={styles.ground}
      />
      <View style={[StyleSheet.absoluteFill, styles.shade]} />
      <View style={[styles.column, cardStyles.column]}>
        <View style={styles.upper}>
          {user ? (
            <Text style={[TextStyles.unlucky, TextStyles.semiBold, styles.kind]}>SUGGESTED KORVANTAR</Text>
          ) : null}
          <ProductPicture user={user} picture={picture} onPress={primary} />
          <View style={styles.words}>
            <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.weightBold, styles.title, color]}>
              {item.title || actions.title}
            </Text>
            <MarkdownSimple
              separator="**"
              separatorStyle="strong"
              numberOfLines={user ? 7 : 5}
              styles={{ text: [TextStyles.h5_5, styles.text, color], strong: TextStyles.weightBold }}
            >
              {item.description || actions.description}
            </MarkdownSimple>
          </View>
        </View>
        <View style={styles.lower}>
          <TouchableButton aria-busy={isBusy} style={[styles.primary, isBusy && styles.busy]} onPress={primary}>
            <Text style={[TextStyles.h5, TextStyles.weightMedium, color]}>{actions.cta ?? item.cta}</Text>
          </TouchableButton>
          {actions.hideSecondary ? null : (
            <ModalLink
              text={item.secondaryCta ?? 'Maybe Later'}
              textStyle={[TextStyles.weightMedium, styles.secondary, color]}
              onPress={() => secondary?.()}
            />
          )}
        </View>
      </View>
      {overflow ? (
        <TouchableButton aria-label="More" style={[styles.overflow, touchArea(12)]} onPress={overflow}>
          <Image source={ZephrinImages.OverflowMenuIcon} alt="" tintColor={WHITE} style={styles.icon} />
        </TouchableButton>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  ground: wholePicture,
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.15)', pointerEvents: 'none' },
  column: {
    flex: 1,
    paddingTop: mediaTop(windowEdges.top, false),
    paddingBottom: Constants.ACTION_TAB_BAR_HEIGHT + 60,
  },
  upper: { flex: 2, justifyContent: 'flex-end', alignItems: 'center' },
  kind: { color: WHITE, letterSpacing: 0.8, marginBottom: 24 },
  words: { marginHorizontal: 32, marginTop: 16, marginBottom: 24, gap: 12 },
  title: { textAlign: 'center', lineHeight: 24 },
  text: { textAlign: 'center', lineHeight: 20, opacity: 0.7 },
  lower: { flex: 1, alignItems: 'center', gap: 8 },
  primary: { borderWidth: 2, borderColor: '#FF7C61', borderRadius: 48, paddingVertical: 10, paddingHorizontal: 22 },
  busy: { opacity: 0.5 },
  secondary: { opacity: 0.7 },
  overflow: {
    position: 'absolute',
    right: 12,
    top: Math.max(Constants.TODAY_HEADER_HEIGHT, mediaTop(windowEdges.top, false)) + 10,
  },
  icon: { width: 32, height: 32 },
});

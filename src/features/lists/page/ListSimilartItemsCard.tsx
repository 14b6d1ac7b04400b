import { useEffect, useState } from 'react';
import { Animated, Image, ImageBackground, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { push } from '@/nav/navigationRef';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** The item that the user rated or saved. */
  item: Item;
  items: Item[];
  origin?: string;
}

const HEIGHT = 223;
const MAX_POSTERS = 4;

export function ListSimilartItemsCard({ item, items, origin }: Props) {
  const { TextStyles } = useTheme().Theme;
  const [height] = useState(() => new Animated.Value(0));
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const opening = Animated.timing(height, { toValue: HEIGHT, duration: 600, useNativeDriver: false });
    opening.start(({ finished }) => finished && setOpen(true));
    return () => opening.stop();
  }, [height]);

  const category = item.categories?.[0];
  const poster = { aspectRatio: 1 / (Constants.ITEM_IMAGE_SCALING[category ?? ''] ?? 1) };
  const open = () => {
    const title = 'You May Also Like';
    push('BundledItemsView', { items, origin, category, renderBasicItem: true, isLiveList: true, title });
  };
  return (
    <Animated.View style={[styles.card, { height }]}>
      {isOpen ? (
        <ImageBackground source={ZephrinImages.SimilarItemsCardBG} alt="" style={styles.ground}>
          <Text style={[TextStyles.h4, TextStyles.weightMedium, styles.heading]}>
            Because you {item.recommended ? 'liked' : 'saved'} “{nameOf(item)}”, we found these for you!
          </Text>
          <View style={styles.posters}>
            {items.slice(0, MAX_POSTERS).map((one, at) => (
              <View key={one._id ?? at} style={[styles.poster, poster]}>
                <ItemDisplayImage item={one} hideEars style={styles.picture} />
              </View>
            ))}
          </View>
          <Image source={ZephrinImages.SimilarItemsCardGradient} alt="" resizeMode="stretch" style={styles.shade} />
          <TouchableButton style={styles.button} onPress={open}>
            <Text allowFontScaling={false} style={[TextStyles.h5, TextStyles.weightMedium, styles.label]}>
              Check it out
            </Text>
          </TouchableButton>
        </ImageBackground>
      ) : null}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', backgroundColor: '#EEEEEE', paddingBottom: 5 },
  ground: { width: '100%', height: 218, overflow: 'hidden' },
  heading: { lineHeight: 24, margin: 20, marginBottom: 12, color: DefaultColors.WHITE },
  posters: { flexDirection: 'row', justifyContent: 'space-evenly', paddingHorizontal: Constants.PAGE_SIDE },
  poster: { width: '23%', borderRadius: 5, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, width: '100%', height: 119, pointerEvents: 'none' },
  button: {
    position: 'absolute',
    left: 20,
    bottom: 20,
    width: 142,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#EEEEEE',
    backgroundColor: DefaultColors.WHITE,
    elevation: 5,
  },
  label: { color: DefaultColors.BLACK },
});

import { useEffect, useRef, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { Pager, type PagerControls } from '@/platform/Pager';
import { DefaultColors } from '@/ui/theme/palettes';
import { withModalBehavior } from '../withModalBehavior';
import { ZephrinImage } from '../ZephrinImage';
import { CloseCross } from './CloseCross';
import { Layer } from './Layer';
import { PageDots } from './PageDots';

/** Minimum speed at which a vertical drag closes the pictures, in points per ms. */
const CLOSE_SPEED = 0.4;

const BACKGROUND = DefaultColors.BLACK.replace(/,1\)$/, ',0.85)');

/** Full-screen pictures. A fast drag up or down closes them. */
function ImageModalScreen({ navigation, route }: ScreenProps<'ImageModal'>) {
  const { images, image, initialIndex = 0 } = route.params ?? {};
  const [pictures] = useState(() => (images?.length ? images : image ? [image] : []));
  const [current, setCurrent] = useState(initialIndex);
  const pager = useRef<PagerControls>(null);

  const close = () => closeSelf({ navigation, route });
  const [fling] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dy) > 10 && Math.abs(dy) > Math.abs(dx),
      onPanResponderRelease: (_event, { vy }) => Math.abs(vy) > CLOSE_SPEED && close(),
    }),
  );
  const isEmpty = pictures.length === 0;
  useEffect(() => {
    if (isEmpty) closeSelf({ navigation, route });
  }, [isEmpty, navigation, route]);

  const pages = pictures.map((uri, index) => (
    <ZephrinImage
      key={uri + index}
      source={{ uri }}
      alt={pictures.length > 1 ? `Picture ${index + 1} of ${pictures.length}` : 'Picture'}
      style={styles.picture}
    />
  ));
  return (
    <Layer label={pictures.length > 1 ? 'Pictures' : 'Picture'} ground={BACKGROUND} contentStyle={styles.page}>
      <View style={styles.pages} {...fling.panHandlers}>
        {pages.length > 1 ? (
          <Pager ref={pager} pages={pages} initialIndex={initialIndex} onIndex={setCurrent} style={styles.pages} />
        ) : (
          pages
        )}
        {pages.length > 1 ? (
          <PageDots count={pages.length} current={current} onPress={(index) => pager.current?.goTo(index)} />
        ) : null}
        <CloseCross onPress={close} />
      </View>
    </Layer>
  );
}

export const ImageModal = withModalBehavior(ImageModalScreen);
export default ImageModal;

const styles = StyleSheet.create({
  page: { padding: 0 },
  pages: { flex: 1 },
  picture: { flex: 1, resizeMode: 'contain' },
});

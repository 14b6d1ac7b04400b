import type { ReactNode } from 'react';
import { Animated, Image, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { FullItem } from '@/core/FullItem';
import { push } from '@/nav/navigationRef';
import { dragArea } from '@/platform/dragArea';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { BarButton } from '@/ui/kit/page/BarButton';
import { whenByKeyboard, type useCollapse } from '@/ui/kit/page/useCollapse';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTopGround } from '@/ui/theme/barStyle';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { ItemDisplayImage } from '../../components/images/ItemDisplayImage';
import { StarRatingDisplay } from '../../components/ratings/StarRatingDisplay';

/** Height of the transparent strip at the bottom of the header, which most posters overlap. */
export const STRIP_HEIGHT = 40;
const POSTER_WIDTH = 120;

interface Props {
  item: FullItem;
  category: string;
  /** Puts the text below the poster. */
  isCentered?: boolean;
  collapse: ReturnType<typeof useCollapse>;
  /** Called when the header receives keyboard focus. */
  onFocus(): void;
  children: ReactNode;
}

export function PictureHeader({ item, category, isCentered, collapse, onFocus, children }: Props) {
  const { ShadowStyles } = useTheme().Theme;
  useTopGround('dark');
  const { height, header, content } = collapse;
  const isPodcast = category === 'Podcasts';
  const poster = { width: POSTER_WIDTH, height: POSTER_WIDTH * (Constants.ITEM_IMAGE_SCALING[category] ?? 1) };
  return (
    <Animated.View
      {...collapse.pan}
      style={[styles.header, dragArea.style, { minHeight: height }, header]}
      onLayout={collapse.onHeaderLayout}
      onFocus={whenByKeyboard(onFocus)}
    >
      <Backdrop item={item} />
      <Animated.View
        style={[
          styles.content,
          { paddingTop: Constants.STATUS_BAR_HEIGHT + 44 + 12 },
          (isPodcast || isCentered) && styles.higher,
          isCentered && styles.centered,
          content,
        ]}
      >
        <View style={[poster, styles.poster, ShadowStyles.image]}>
          <ItemDisplayImage item={item} hideEars style={styles.picture} />
        </View>
        <View style={isCentered ? styles.textBelow : [styles.text, { marginBottom: isPodcast ? 12 : 28 }]}>
          {children}
          <StarRatingDisplay item={item} textColor={DefaultColors.WHITE_80} />
        </View>
      </Animated.View>
      {item.kvTrailerUrl ? (
        <Animated.View style={[styles.play, content]}>
          <TouchableButton
            aria-label="Play trailer"
            hitSlop={20}
            onPress={() => push('VideoPlayer', { item, origin: 'ItemDetails' })}
          >
            <Image source={ZephrinImages.PlayTrailerIcon} alt="" style={styles.playIcon} />
          </TouchableButton>
        </Animated.View>
      ) : null}
    </Animated.View>
  );
}

/** The picture behind the header. It is darker toward the bottom, so that the text is legible on light covers. */
function Backdrop({ item: { image, imageBackdrop } }: { item: FullItem }) {
  const picture = imageBackdrop || image;
  return (
    <View style={[styles.backdrop, { backgroundColor: DefaultColors.HEX_GREY }]}>
      {picture ? (
        <>
          <ZephrinImage
            source={{ uri: picture }}
            alt=""
            blurRadius={imageBackdrop ? undefined : 24}
            style={styles.picture}
          />
          <View style={[StyleSheet.absoluteFill, { backgroundColor: DefaultColors.PITCH_BLACK_40 }]} />
        </>
      ) : null}
      <Gradient
        colors={['transparent', DefaultColors.PITCH_BLACK_60]}
        locations={[0, 0.65]}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

interface BarProps {
  title?: string;
  titleStyle: ReturnType<typeof useCollapse>['title'];
  onBack(): void;
  onTitle(): void;
  onShare(): void;
}

export function HeaderBar({ title, titleStyle, onBack, onTitle, onShare }: BarProps) {
  const { TextStyles } = useTheme().Theme;
  const icon = { tintColor: DefaultColors.WHITE };
  return (
    <View style={[styles.bar, { top: Constants.STATUS_BAR_HEIGHT }]}>
      {NavigationHeaders.backIcon(onBack, icon)}
      <Animated.View style={[styles.title, titleStyle]}>
        {title ? (
          <Text
            // Screen readers already read the title in `PictureHeader`.
            aria-hidden
            allowFontScaling={false}
            numberOfLines={1}
            style={[
              TextStyles.h5,
              TextStyles.bold,
              TextStyles.center,
              styles.titleText,
              { color: DefaultColors.WHITE },
            ]}
            onPress={onTitle}
          >
            {title}
          </Text>
        ) : null}
      </Animated.View>
      <BarButton label="Share it" icon={ZephrinImages.BoldShareIcon} tint={icon.tintColor} onPress={onShare} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 0,
    right: 0,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  backdrop: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: STRIP_HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  picture: { width: '100%', height: '100%', resizeMode: 'cover' },
  content: {
    ...Columns.grid,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 15,
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingBottom: 24,
    pointerEvents: 'none',
  },
  higher: { paddingBottom: 56 },
  poster: { borderRadius: 8, overflow: 'hidden' },
  text: { flex: 1, gap: 6 },
  centered: { flexDirection: 'column', alignItems: 'center', paddingHorizontal: 0 },
  textBelow: { width: '100%', alignItems: 'center', gap: 6 },
  play: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: '55%',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  playIcon: { width: 60, height: 60 },
  bar: {
    position: 'absolute',
    zIndex: 2,
    left: 0,
    right: 0,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  title: { flex: 1, pointerEvents: 'box-none' },
  titleText: { lineHeight: 30 },
});

import { Pressable, StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import { ReadMore } from '@/ui/kit/ReadMore';
import { TextLink } from '@/ui/kit/text/TextLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { AutoScaleImage } from '../../images/AutoScaleImage';

const COLLAPSED_LENGTH = 240;

/** The review above an item in a feed. "more" expands it in place; a tap elsewhere calls `onPress`. */
export function ReviewText({ text, full, onPress }: { text: string; full?: boolean; onPress: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const serif = TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, 18);
  return (
    <>
      <Pressable accessible={false} tabIndex={-1} style={styles.review} onPress={onPress}>
        <ReadMore
          text={text}
          useParsed
          maxLength={full ? text.length + 1 : COLLAPSED_LENGTH}
          textStyle={[serif, styles.reviewLine]}
        />
      </Pressable>
      <View style={[styles.rule, { backgroundColor: Colors.BLACK_15 }]} />
    </>
  );
}

/** A post's text in large type. "more" opens the comments. */
export function MainText({ text, onMore }: { text: string; onMore: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const serif = TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, 24);
  return (
    <View style={styles.main}>
      <ReadMore
        text={text}
        useParsed
        numberOfLines={5}
        textStyle={[serif, styles.mainLine]}
        renderTruncatedFooter={() => (
          <TextLink style={{ color: Colors['888888'] }} onPress={onMore}>
            more
          </TextLink>
        )}
      />
    </View>
  );
}

/** Also fits into the frame of an embedded card on a small phone. */
const FEED_WIDTH = 240;

export function ReviewImage({ image, width = FEED_WIDTH }: { image: string; width?: number }) {
  const { Colors } = useTheme().Theme;
  // Reserve the height of an upright photo, so that the buttons below don't move when it has loaded.
  const placeholder = { height: width, backgroundColor: Colors.EEEEEE };
  return (
    <TouchableButton aria-label="Show the picture" style={styles.image} onPress={() => push('ImageModal', { image })}>
      <AutoScaleImage source={{ uri: image }} width={width} maxHeight={width} placeholderStyle={placeholder} />
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  review: { marginTop: 16 },
  reviewLine: { lineHeight: 25 },
  rule: { width: 112, height: 1, marginTop: 6 },
  main: { marginTop: 16 },
  mainLine: { lineHeight: 31 },
  image: { marginTop: 12 },
});

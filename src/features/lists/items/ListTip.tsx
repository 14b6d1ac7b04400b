import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { ShownItem } from '@/core/ShownItem';
import type { Comment, ListedItem } from '@/core/types';
import { AutoScaleImage } from '@/features/items/components/images/AutoScaleImage';
import { push } from '@/nav/navigationRef';
import { ReadMore } from '@/ui/kit/ReadMore';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

export type ListItem = ShownItem & Pick<ListedItem, 'listTip' | 'userLikes'>;

/** Placeholder text for tips that contain only a picture. */
const NO_TEXT = '`';
const MAX_PICTURE_HEIGHT = 200;

/** The list owner's tip on an item: a picture, text or both. */
export function ListTip({ tip, children }: { tip?: Comment | null; children?: ReactNode }) {
  const { TextStyles } = useTheme().Theme;
  const width = Math.min(useWindowDimensions().width, 640) - 48;
  const text = tip?.comment === NO_TEXT ? '' : tip?.comment;
  const image = tip?.imageURLs?.[0];
  if (!tip?.comment && !tip?.imageURLs) return null;
  const half = width / 2 - 8;

  return (
    <View style={styles.tip}>
      {image ? (
        <TouchableButton
          aria-label="Show the picture"
          activeOpacity={0.8}
          style={styles.picture}
          onPress={() => push('ImageModal', { image })}
        >
          {text ? (
            <AutoScaleImage source={{ uri: image }} width={half} height={half} style={styles.cut} />
          ) : (
            <AutoScaleImage
              source={{ uri: image }}
              width={width}
              maxHeight={MAX_PICTURE_HEIGHT}
              style={styles.whole}
              placeholderStyle={styles.loading}
            />
          )}
        </TouchableButton>
      ) : null}
      {text ? (
        <ReadMore
          text={text}
          useParsed
          numberOfLines={5}
          textStyle={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_TEXT, 24), styles.text]}
        />
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  tip: { marginTop: 16, marginHorizontal: Constants.FEED_SIDE },
  picture: { alignSelf: 'flex-start', marginBottom: 8 },
  cut: { resizeMode: 'cover' },
  whole: { maxWidth: '100%' },
  loading: { height: MAX_PICTURE_HEIGHT },
  text: { lineHeight: 31 },
});

import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import type { ShownItem } from '@/core/ShownItem';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { wholeCharacters } from '@/ui/kit/text/clipText';
import { useTheme } from '@/ui/theme/useTheme';

const MAX_LENGTH = 246;
const CLIPPED_LENGTH = 249;

/** Explains why Today recommends an item. */
export const NewTodayRichWhy = observer(function NewTodayRichWhy({ item }: { item: ShownItem }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { reasonText, tab, reasonType, sourceUser, sponsored } = item;
  if (!reasonText || tab !== 'today') return null;
  // A friend's tip is displayed among the reviews instead.
  if (reasonType === 'socialPersonalizedWithTip' && sourceUser) return null;

  const text = { ...TextStyles.regular, lineHeight: 20, color: Colors.BLACK };
  return (
    <View
      style={[
        styles.box,
        !sponsored && styles.spaced,
        { borderColor: Colors.C7C7CC_50, backgroundColor: Colors.ORANGE_BACKGROUND },
      ]}
    >
      {sponsored ? null : <Image source={ZephrinImages.Sparkle} alt="" style={styles.sparkle} />}
      <MarkdownSimple
        separator="**"
        separatorStyle="em"
        numberOfLines={5}
        styles={{ view: styles.words, text, em: [text, TextStyles.semiBoldItalic, styles.em] }}
      >
        {reasonText.length > MAX_LENGTH ? `${wholeCharacters(reasonText, CLIPPED_LENGTH)}...` : reasonText}
      </MarkdownSimple>
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    width: '100%',
    flexDirection: 'row',
    borderWidth: 1,
    borderRadius: 8,
    paddingVertical: 4,
    paddingHorizontal: 12,
  },
  spaced: { paddingRight: 36 },
  sparkle: { width: 13, height: 13, marginTop: 3, marginRight: 8 },
  words: { flexShrink: 1 },
  em: { fontStyle: 'italic' },
});

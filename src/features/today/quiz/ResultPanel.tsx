import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Quiz, Tier } from '@/core/Quiz';
import { MAX_WIDTH } from '@/features/items/components/picks/PickGrid';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { quizColors } from './quizColors';
import { verbFor } from './quizWords';

interface Props {
  quiz: Quiz;
  result: Tier;
  itemsSelected: number;
  totalQuizItems?: number;
  headerColor: string;
}

export function ResultPanel({ quiz, result, itemsSelected, totalQuizItems, headerColor }: Props) {
  const { TextStyles } = useTheme().Theme;
  const { title, description, image } = result;
  const white = { color: DefaultColors.WHITE };
  return (
    <View style={{ backgroundColor: quizColors(headerColor).ground }}>
      {image ? <ZephrinImage source={{ uri: image }} style={styles.picture} /> : null}
      <View style={styles.words}>
        <Text style={[TextStyles.h5, TextStyles.bold, white]}>
          {`You've ${verbFor(quiz.category)} ${itemsSelected} of ${totalQuizItems}!`}
        </Text>
        <Text role="heading" aria-level={1} style={[TextStyles.xH1, TextStyles.bold, styles.title, white]}>
          {title}
        </Text>
        <Text style={[TextStyles.h4, styles.description, white]}>{description}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: 239, resizeMode: 'cover' },
  words: {
    width: '100%',
    maxWidth: MAX_WIDTH,
    alignSelf: 'center',
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingVertical: 28,
  },
  title: { fontSize: 40, lineHeight: 46, marginTop: 8 },
  description: { lineHeight: 26, marginTop: 12 },
});

import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  club?: { category?: string } | null;
  attachment?: { title?: string } | null;
  /** Displays the category and `tagType` instead of the topic. */
  customView?: boolean;
  tagType?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export function TopicView({ club, attachment, customView, tagType, style, textStyle }: Props) {
  const { TextStyles } = useTheme().Theme;
  if (!club?.category) return null;
  const category = isScreenplayCategory(club.category) ? 'TV & Movies' : club.category;
  const text = [TextStyles.small, styles.text, textStyle];
  return (
    <View style={[styles.chip, { backgroundColor: DefaultColors.colorForCategory(club.category) }, style]}>
      <Text numberOfLines={1} style={text}>
        {customView ? `${category} ${tagType ?? ''}` : 'Topic: '}
        {customView ? null : (
          <Text style={[text, TextStyles.semiBold]}>{attachment ? attachment.title : category}</Text>
        )}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    height: 20,
    paddingHorizontal: 8,
    borderRadius: 4,
    justifyContent: 'center',
  },
  text: { color: DefaultColors.WHITE },
});

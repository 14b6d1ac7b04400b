import { Image, StyleSheet, Text, View } from 'react-native';
import { shortCount } from '@/features/items/components/views/shortCount';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export function ViewsLine({ views, hasUnit }: { views: number; hasUnit?: boolean }) {
  const { TextStyles } = useTheme().Theme;
  const unit = views === 1 ? 'view' : 'views';
  return (
    <View style={styles.row}>
      <Image source={ZephrinImages.TodayViewsIcon} alt="" tintColor={DefaultColors.WHITE} style={styles.icon} />
      <Text aria-label={`${shortCount(views)} ${unit}`} style={[TextStyles.unlucky, styles.text]}>
        {shortCount(views)}
        {hasUnit ? ` ${unit}` : null}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 18, height: 18, opacity: 0.7 },
  text: { color: DefaultColors.WHITE_70 },
});

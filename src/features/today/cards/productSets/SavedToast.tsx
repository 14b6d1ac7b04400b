import { Image, StyleSheet, Text, View } from 'react-native';
import { Blur } from '@/platform/Blur';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export function SavedToast({ list }: { list: string }) {
  const { TextStyles } = useTheme().Theme;
  const text = [TextStyles.h5_5, styles.text];
  return (
    <View style={styles.panel}>
      {/* Covers the card's text, which would otherwise show through. */}
      <Blur blurType="light" blurAmount={80} style={[StyleSheet.absoluteFill, styles.corners]} />
      <View style={[StyleSheet.absoluteFill, styles.corners, styles.ground]} />
      <Image
        source={ZephrinImages.TodayNavSavesInactiveIcon}
        alt=""
        tintColor={DefaultColors.BLACK}
        style={styles.icon}
      />
      <View>
        <Text style={text}>All items saved to</Text>
        <Text style={text}>
          {'your '}
          <Text style={TextStyles.weightBold}>{list}</Text>!
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    width: 200,
    height: 300,
    gap: 24,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  corners: { borderRadius: 10, overflow: 'hidden' },
  ground: { backgroundColor: DefaultColors.WHITE_80 },
  icon: { width: 60, height: 60 },
  text: { textAlign: 'center', color: DefaultColors.BLACK },
});

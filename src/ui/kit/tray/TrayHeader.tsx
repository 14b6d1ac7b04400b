import { Image, StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';
import { TRAY_HEADER } from './trayPoints';

export function TrayHeader({ isLiveList }: { isLiveList: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.strip}>
      <View style={[styles.bar, { backgroundColor: Colors.C4C4C4_70 }]} />
      {isLiveList ? (
        <View style={styles.row}>
          <Image source={ZephrinImages.TodayCardStar} alt="" resizeMode="contain" style={styles.star} />
          <Text numberOfLines={1} style={TextStyles.unlucky}>
            Rate your favorites or save to your list
          </Text>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height: TRAY_HEADER, alignItems: 'center', paddingTop: 8 },
  bar: { width: 80, height: 4, borderRadius: 2 },
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 6 },
  star: { width: 16, height: 16, marginRight: 6 },
});

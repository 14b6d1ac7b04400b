import { Image, StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';

export function CreateActionCard({ description, onPress }: { description: string; onPress?: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton aria-label={description} style={styles.row} onPress={onPress}>
      <View style={[styles.square, { borderColor: Colors['8E8E93'] }]}>
        <Image source={ZephrinImages.AddNewIcon} style={styles.icon} tintColor={Colors.PRIMARY_BLUE} />
      </View>
      <Text allowFontScaling={false} style={[TextStyles.h5_5, styles.text, { color: Colors.PRIMARY_BLUE }]}>
        {description}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: 16 },
  square: {
    width: 80,
    height: 80,
    borderWidth: 1,
    borderStyle: 'dashed',
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 40, height: 40 },
  text: { flex: 1, marginLeft: 16 },
});

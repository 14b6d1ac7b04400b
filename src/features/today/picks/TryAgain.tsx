import { StyleSheet, Text, View } from 'react-native';
import { useRetryOnReturn } from '@/nav/useReturn';
import { PillButton } from '@/ui/kit/PillButton';
import { useTheme } from '@/ui/theme/useTheme';

export function TryAgain({ onPress }: { onPress: () => void }) {
  useRetryOnReturn(onPress);
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <Text style={[TextStyles.h5, TextStyles.center]}>There was an error. Please try again later.</Text>
      <View style={styles.button}>
        <PillButton text="Try again" onPress={onPress} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 24 },
  button: { width: 200 },
});

import { StyleSheet, Text, View } from 'react-native';
import { Loader } from '@/ui/kit/Loader';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { useTheme } from '@/ui/theme/useTheme';

/** Replaces a screen while its code loads, or if loading failed. */
export function ScreenLoading({ failed, onRetry }: { failed: boolean; onRetry: () => void }) {
  const { Layout, TextStyles } = useTheme().Theme;
  if (!failed) return <Loader wrapperStyle={Layout.background} />;
  return (
    <View style={[Layout.background, styles.page]}>
      <Text role="alert" style={[TextStyles.h6, styles.text]}>
        This page couldn’t be loaded. Check your connection.
      </Text>
      <ModalButton text="Try again" onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  text: { textAlign: 'center' },
});

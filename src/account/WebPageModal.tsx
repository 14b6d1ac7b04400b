import { Modal, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Device } from '@/core/Device';
import { Button } from '@/ui/kit/Button';
import { ZephrinWebView } from '@/ui/kit/ZephrinWebView';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** The page to show; null keeps the modal closed. */
  uri: string | null;
  onClose: () => void;
}

/** A page of the service's web site over the whole window. */
export function WebPageModal({ uri, onClose }: Props) {
  const { Colors, ButtonStyles, TextStyles, Layout } = useTheme().Theme;
  const { top } = useSafeAreaInsets();
  return (
    <Modal
      visible={!!uri}
      animationType="slide"
      onRequestClose={() => Device.isAndroid() || onClose()}
      aria-label="Web page"
    >
      <View style={[Layout.background, { paddingTop: top }]}>
        <View style={styles.bar}>
          <Button
            text="Close"
            backgroundStyle={[ButtonStyles.linkBackground, styles.close]}
            textStyle={[TextStyles.regular, { color: Colors.PRIMARY_BLUE }]}
            onPress={onClose}
          />
        </View>
        {uri ? <ZephrinWebView uri={uri} /> : null}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'flex-end' },
  close: { paddingHorizontal: 20 },
});

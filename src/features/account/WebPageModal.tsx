import { useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBack } from '@/nav/useBack';
import { Button } from '@/ui/kit/Button';
import { useHeldFocus } from '@/ui/kit/modals/useHeldFocus';
import { ZephrinWebView } from '@/ui/kit/ZephrinWebView';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** The URL to show, or null to close the modal. */
  uri: string | null;
  onClose: () => void;
}

function Page({ uri, onClose }: Props) {
  const { Colors, ButtonStyles, TextStyles, Layout } = useTheme().Theme;
  const { top } = useSafeAreaInsets();
  const view = useHeldFocus();
  return (
    <View ref={view} tabIndex={-1} style={[Layout.background, styles.page, { paddingTop: top }]}>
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
  );
}

export function WebPageModal(props: Props) {
  const isOpen = !!props.uri;
  const [wasOpened, setOpened] = useState(isOpen);
  if (isOpen && !wasOpened) setOpened(true);
  useBack(props.onClose, isOpen, true); // In browsers, Back doesn't trigger `onRequestClose`.
  if (!wasOpened) return null;
  return (
    <Modal visible={isOpen} animationType="slide" onRequestClose={props.onClose} aria-label="Web page">
      <Page {...props} />
    </Modal>
  );
}

const styles = StyleSheet.create({
  // No focus outline, because the page is focused only to move the focus into the modal.
  page: { outlineStyle: 'none' as 'solid' },
  bar: { alignItems: 'flex-end' },
  close: { paddingHorizontal: 20 },
});

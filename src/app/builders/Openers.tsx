import { StyleSheet } from 'react-native';
import { Button } from '@/ui/kit/Button';

/** Renders one button per function in `of`, for example to open an overlay. */
export const Openers = ({ of }: { of: Record<string, () => void> }) =>
  Object.entries(of).map(([name, open]) => (
    <Button key={name} text={name} backgroundStyle={styles.opener} onPress={open} />
  ));

const styles = StyleSheet.create({ opener: { borderRadius: 22 } });

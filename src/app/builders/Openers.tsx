import { StyleSheet } from 'react-native';
import { Button } from '@/ui/kit/Button';

/** A button for each function, such as one that opens an overlay. */
export const Openers = ({ of }: { of: Record<string, () => void> }) =>
  Object.entries(of).map(([name, open]) => (
    <Button key={name} text={name} backgroundStyle={styles.opener} onPress={open} />
  ));

const styles = StyleSheet.create({ opener: { borderRadius: 22 } });

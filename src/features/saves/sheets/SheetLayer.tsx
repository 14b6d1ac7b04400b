import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Layer } from '@/ui/kit/modals/Layer';
import { DefaultColors } from '@/ui/theme/palettes';

export function SheetLayer({ label, onClose, children }: { label: string; onClose(): void; children: ReactNode }) {
  return (
    <Layer label={label} onClose={onClose} ground={DefaultColors.BLACK_50} contentStyle={styles.content}>
      {children}
    </Layer>
  );
}

const styles = StyleSheet.create({ content: { padding: 0 } });

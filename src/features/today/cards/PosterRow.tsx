import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { SnapRow } from '@/platform/SnapRow';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { TouchableButton } from '@/ui/kit/TouchableButton';

interface RowProps {
  label: string;
  /** Width of a poster plus the gap after it. The row snaps to multiples of this. */
  step: number;
  /** How far the row extends into the panel's padding on each side. */
  bleed?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const PosterRow = ({ label, step, bleed = 16, style, children }: RowProps) => (
  <SnapRow
    role="group"
    aria-label={label}
    step={step}
    before={bleed}
    bounces={false}
    style={[styles.row, { marginHorizontal: -bleed }, style]}
  >
    {children}
  </SnapRow>
);

interface PosterProps {
  item: Item;
  width: number;
  gap: number;
  /** Added to the accessible name, after the title. */
  hint?: string;
  selected?: boolean;
  onPress(): void;
  /** Rendered over the lower left corner of the poster. */
  children?: ReactNode;
}

export const posterHeight = (category: string | undefined, width: number, other = 1) =>
  width * (Constants.ITEM_IMAGE_SCALING[category ?? ''] ?? other);

export const Poster = ({ item, width, gap, hint, selected, onPress, children }: PosterProps) => (
  <ErrorBoundary of={item} fallback={null}>
    <TouchableButton
      aria-label={hint ? `${nameOf(item)}, ${hint}` : nameOf(item)}
      aria-pressed={selected}
      activeOpacity={0.8}
      style={[
        styles.poster,
        { width, height: posterHeight(item.categories?.[0], width), marginRight: gap },
        selected && styles.selected,
      ]}
      onPress={onPress}
    >
      <ItemDisplayImage item={item} hideEars showTitleOnPlaceholder style={styles.picture} />
      {children ? <View style={styles.over}>{children}</View> : null}
    </TouchableButton>
  </ErrorBoundary>
);

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  poster: { borderRadius: 4, overflow: 'hidden' },
  picture: { resizeMode: 'cover' },
  selected: {
    borderWidth: 2,
    borderColor: '#FF7C61',
    boxShadow: [{ offsetX: 0, offsetY: 0, blurRadius: 8, color: 'rgba(255, 124, 97, 0.6)' }],
  },
  over: { position: 'absolute', left: 0, bottom: 0 },
});

import type { ImageSourcePropType } from 'react-native';
import type { ProductCard } from '@/core/cardTypes';
import type { User } from '@/core/types';

/** What a card says and does. Its record's own texts come first, except for `cta`. */
export interface ProductCardActions {
  primary?: () => void;
  secondary?: () => void;
  overflow?: () => void;
  title?: string;
  /** "**" marks what stands out. */
  description?: string;
  image?: ImageSourcePropType;
  cta?: string;
  /** A person whom the card suggests. */
  user?: User;
  hideSecondary?: boolean;
}

export interface SetProps {
  item: ProductCard;
  origin: string;
}

/** Decides what a card says and does, as a hook. */
export type UseActionSet = (props: SetProps) => ProductCardActions;

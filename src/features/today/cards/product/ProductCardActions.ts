import type { ImageSourcePropType } from 'react-native';
import type { ProductCard } from '@/core/cardTypes';
import type { User } from '@/core/types';

/**
 * What a product card shows and does. The card's record can override `title`, `description` and `image`, but not `cta`.
 */
export interface ProductCardActions {
  primary?: () => void;
  /** Whether `primary` is waiting for the server. */
  isBusy?: boolean;
  secondary?: () => void;
  overflow?: () => void;
  title?: string;
  /** Text between two "**" is bold. */
  description?: string;
  image?: ImageSourcePropType;
  cta?: string;
  /** The suggested user. */
  user?: User;
  hideSecondary?: boolean;
}

export interface SetProps {
  item: ProductCard;
  origin: string;
}

export type UseActionSet = (props: SetProps) => ProductCardActions;

import type { ImageSourcePropType } from 'react-native';
import type { ProductCard } from '@/core/cardTypes';
import type { User } from '@/core/types';

/** Texts and actions of a product card. The record's own texts take precedence, except for `cta`. */
export interface ProductCardActions {
  primary?: () => void;
  secondary?: () => void;
  overflow?: () => void;
  title?: string;
  /** "**" marks emphasis. */
  description?: string;
  image?: ImageSourcePropType;
  cta?: string;
  /** The person whom the card suggests. */
  user?: User;
  hideSecondary?: boolean;
}

export interface SetProps {
  item: ProductCard;
  origin: string;
}

/** A hook that returns the texts and actions of one kind of card. */
export type UseActionSet = (props: SetProps) => ProductCardActions;

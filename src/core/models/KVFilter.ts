import type { ImageSourcePropType } from 'react-native';

interface FilterOptions {
  title?: string | null;
  active?: boolean | null;
  /** Values that the screen needs to apply the filter. */
  data?: Record<string, unknown> | null;
  iconLeft?: ImageSourcePropType;
  iconRight?: ImageSourcePropType;
  alwaysInactive?: boolean | null;
}

/** A chip in a filter bar. */
export class KVFilter {
  title: string;
  active: boolean;
  data: Record<string, unknown>;
  iconLeft?: ImageSourcePropType;
  iconRight?: ImageSourcePropType;
  alwaysInactive: boolean;

  constructor({ title, active, data, iconLeft, iconRight, alwaysInactive }: FilterOptions = {}) {
    this.title = title || '';
    this.active = active || false;
    this.data = data || {};
    this.iconLeft = iconLeft;
    this.iconRight = iconRight;
    this.alwaysInactive = alwaysInactive || false;
  }
}

import type { StyleProp, ViewStyle } from 'react-native';
import type { User } from '@/core/types';

export interface AvatarProps {
  user?: User | null;
  /** The picture when there is no user: an address, or with `isLocal` a file on the device. */
  source?: string | { uri: string };
  isLocal?: boolean;
  /** Whose initials to show when there is no user. */
  localUser?: { firstName?: string; lastName?: string };
  size: number;
  style?: StyleProp<ViewStyle>;
  shadow?: ViewStyle;
  onPress?: (user?: User | null) => void;
  /** A press opens the user's profile. */
  enableDefaultOnPress?: boolean;
}

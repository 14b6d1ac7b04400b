import type { StyleProp, ViewStyle } from 'react-native';
import type { User } from '@/core/types';

export interface AvatarProps {
  user?: User | null;
  /** Picture to display if there is no `user`: a URL or, with `isLocal`, a file on the device. */
  source?: string | { uri: string };
  isLocal?: boolean;
  /** The initials are taken from this name if there is no `user`. */
  localUser?: { firstName?: string; lastName?: string; handle?: string };
  size: number;
  style?: StyleProp<ViewStyle>;
  shadow?: ViewStyle;
  onPress?: (user?: User | null) => void;
  /** Accessible name if `onPress` does something other than open the profile. */
  label?: string;
  /** Opens the user's profile when pressed. */
  enableDefaultOnPress?: boolean;
}

import { Text, type TextProps } from 'react-native';
import { relativeTimeOf, type RelativeTimeOptions } from './relativeTime';

interface Props extends TextProps, RelativeTimeOptions {
  time?: Date | string | number | null;
  /** Has no effect: the text changes when it is drawn again. */
  interval?: number;
}

/** How long ago something happened. */
export const TimeAgo = ({ time, hideAgo, simplified, interval: _interval, ...rest }: Props) => (
  <Text {...rest}>{relativeTimeOf(time, { hideAgo, simplified })}</Text>
);

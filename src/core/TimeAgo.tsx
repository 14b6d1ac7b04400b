import { Text, type TextProps } from 'react-native';
import { relativeTimeOf, type RelativeTimeOptions } from './relativeTime';

interface Props extends TextProps, RelativeTimeOptions {
  time?: Date | string | number | null;
  /** Has no effect: the text isn't refreshed on a timer, only when the component renders. */
  interval?: number;
}

export const TimeAgo = ({ time, hideAgo, simplified, interval: _interval, ...rest }: Props) => (
  <Text {...rest}>{relativeTimeOf(time, { hideAgo, simplified })}</Text>
);

import { Text, type TextProps } from 'react-native';
import { relativeTimeOf, type RelativeTimeOptions } from './relativeTime';

interface Props extends TextProps, RelativeTimeOptions {
  time?: Date | string | number | null;
  /** Ignored: the text only updates when it is rendered again. */
  interval?: number;
}

export const TimeAgo = ({ time, hideAgo, simplified, interval: _interval, ...rest }: Props) => (
  <Text {...rest}>{relativeTimeOf(time, { hideAgo, simplified })}</Text>
);

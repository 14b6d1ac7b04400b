import { Text, type TextProps } from 'react-native';
import { relativeTimeOf, type RelativeTimeOptions } from './relativeTime';

interface Props extends TextProps, RelativeTimeOptions {
  time?: Date | string | number | null;
  /** Ignored: the text is updated only when the component renders, not on a timer. */
  interval?: number;
}

export const TimeAgo = ({ time, hideAgo, simplified, interval: _interval, ...rest }: Props) => (
  <Text {...rest}>{relativeTimeOf(time, { hideAgo, simplified })}</Text>
);

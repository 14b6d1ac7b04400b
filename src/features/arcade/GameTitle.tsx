import { Text, type StyleProp, type TextStyle } from 'react-native';
import { gameOf } from './Games';

interface Props {
  game: string;
  after?: string;
  /** Whether this is a heading within the page, not the page's title. */
  isPart?: boolean;
  style?: StyleProp<TextStyle>;
}

const STREAM_RED = 'rgba(255, 65, 90, 1)';

/** A game's title as a heading. In "STREAMquip", the letters "STREAM" are red. */
export function GameTitle({ game, after = '', isPart, style }: Props) {
  const title = `${gameOf(game)?.title ?? ''}${after}`;
  const [, stem, rest] = /^(STREAM)?(.*)$/.exec(title) ?? [];
  return (
    <Text role="heading" aria-level={isPart ? 2 : 1} aria-label={title} style={style}>
      {stem ? <Text style={{ color: STREAM_RED }}>{stem}</Text> : null}
      {rest}
    </Text>
  );
}

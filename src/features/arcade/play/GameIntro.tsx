import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { Image, ScrollView, StyleSheet, Text } from 'react-native';
import type { GameDay } from '@/api/routes/misc';
import { gameOf, type GameId } from '@/features/arcade/Games';
import { GameTitle } from '@/features/arcade/GameTitle';
import { push } from '@/nav/navigationRef';
import { windowEdges } from '@/platform/WindowEdges';
import { ZephrinButton } from '@/ui/kit/Button';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { looks } from './looks';

dayjs.extend(advancedFormat);

interface Props {
  game: GameId;
  gameData: GameDay | null;
  playGame(): void;
  showHowToPlay(): void;
}

export function GameIntro({ game, gameData, playGame, showHowToPlay }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { picture, size, line } = looks[game];
  const isBegun = !gameData?.gameOver && !gameData?.gameResult && !!gameData?.guesses?.length;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Image source={picture} alt="" style={size} />
      <GameTitle game={game} style={[TextStyles.semiBold, styles.title, { color: Colors.BLACK }]} />
      <Text style={[TextStyles.h5, styles.line, { color: Colors.BLACK_90 }]}>{line}</Text>
      <ZephrinButton
        text={isBegun ? 'Resume' : 'Play'}
        backgroundStyle={[styles.button, { backgroundColor: Colors.BLACK }]}
        textStyle={{ color: Colors.WHITE }}
        onPress={playGame}
      />
      <ZephrinButton
        text="How to play"
        backgroundStyle={[styles.button, styles.outlined, { borderColor: Colors.BLACK }]}
        textStyle={{ color: Colors.BLACK }}
        onPress={showHowToPlay}
      />
      <TouchableButton style={styles.archive} onPress={() => push('ArcadeArchive', { game: gameOf(game) })}>
        <Text style={[TextStyles.h5, styles.underlined, { color: Colors.BLACK }]}>Archive</Text>
      </TouchableButton>
      <Text style={[TextStyles.regular, { color: Colors.GLASS_BLACK_66 }]}>
        {dayjs(gameData?.gameDate).format('MMMM Do, YYYY')}
      </Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 24,
    paddingBottom: 24 + windowEdges.bottom,
  },
  title: { fontSize: 32, lineHeight: 40 },
  line: { textAlign: 'center', marginBottom: 8 },
  button: { width: 200, height: 48, borderRadius: 24 },
  archive: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
  underlined: { textDecorationLine: 'underline' },
  outlined: { backgroundColor: 'transparent', borderWidth: 1 },
});

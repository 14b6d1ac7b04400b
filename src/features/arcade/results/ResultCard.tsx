import { StyleSheet, Text } from 'react-native';
import type { GameDay } from '@/api/routes/misc';
import { usePressGuard } from '@/core/pressGuard';
import { TextHelper } from '@/core/TextHelper';
import { screens } from '@/nav/screens';
import { Gradient } from '@/platform/Gradient';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { GameId } from '../Games';
import { gameSharing } from '../gameSharing';

interface Props {
  game: GameId;
  day: GameDay;
  origin?: string;
}

const GAME_SECONDS = 20;

export function linesFor(game: GameId, { gameResult, guesses = [], gameClock, timeRemainingMs }: GameDay) {
  if (gameResult !== 'VICTORY') return ['Missed it!', 'Try again tomorrow'];
  const tries = `You guessed in ${guesses.length} ${guesses.length === 1 ? 'try' : 'tries'}`;
  const seconds = Math.ceil(GAME_SECONDS - (gameClock || timeRemainingMs || 0) / 1000);
  if (game === 'cinequip' || seconds <= 0) return ['Good job!', tries];
  return ['Good job!', tries, `in under ${seconds} ${seconds === 1 ? 'second' : 'seconds'}`];
}

export function ResultCard({ game, day, origin }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { answer, itemInfo, image } = day;
  const [heading, ...lines] = linesFor(game, day);
  const uri = String(itemInfo?.image ?? image ?? '');
  const open = usePressGuard(() => {
    const { category } = (itemInfo ?? {}) as { category?: string };
    const item = { ...itemInfo!, ...(category && { categories: [category] }) };
    void screens.gotoItemDetailTray({ item, origin });
  });
  const share = usePressGuard(() => gameSharing.showGameShareTray({ game, gameData: day, origin }));
  const poster = <ZephrinImage source={{ uri }} alt="" resizeMode="cover" style={styles.poster} />;

  return (
    <Gradient colors={Colors.ARCADE.RESULT_GRADIENT[game]} style={styles.card}>
      <Text role="heading" style={[TextStyles.semiBold, styles.heading]}>
        {heading}
      </Text>
      {lines.map((line) => (
        <Text key={line} style={[TextStyles.h5, styles.ink]}>
          {line}
        </Text>
      ))}
      {uri && itemInfo ? (
        <TouchableButton aria-label={`More about ${answer ?? itemInfo.title}`} style={styles.frame} onPress={open}>
          {poster}
        </TouchableButton>
      ) : null}
      {uri && !itemInfo ? poster : null}
      {answer ? (
        <Text style={[TextStyles.h4, TextStyles.semiBold, styles.ink]}>{TextHelper.autoCapitalize(answer)}</Text>
      ) : null}
      <ModalButton light minWidth={200} text="Share results" onPress={share} />
    </Gradient>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 8,
    padding: 24,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
  },
  heading: { fontSize: 24, lineHeight: 32, color: DefaultColors.WHITE },
  ink: { textAlign: 'center', color: DefaultColors.WHITE },
  frame: { marginVertical: 8 },
  poster: { width: 120, height: 180, borderWidth: 2, borderColor: DefaultColors.WHITE, borderRadius: 4 },
});

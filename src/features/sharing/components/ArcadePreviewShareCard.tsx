import { StyleSheet, Text, View } from 'react-native';
import type { GameDay } from '@/api/routes/misc';
import { gameOf, type GameId } from '@/features/arcade/Games';
import { gameSharing } from '@/features/arcade/gameSharing';
import { Gradient } from '@/platform/Gradient';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { Button } from '@/ui/kit/Button';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  game: GameId;
  /** The day's result. */
  gameData?: GameDay & { title?: string; success?: boolean; attempts?: number };
}

const { RESULT_GRADIENT } = DefaultColors.ARCADE;

export function ArcadePreviewShareCard({ game, gameData = {} }: Props) {
  const { TextStyles } = useTheme().Theme;
  const { title = '', success, attempts = 0 } = gameData;
  const line = success
    ? `I guessed the answer in ${attempts} ${attempts === 1 ? 'try!' : 'tries!'}`
    : 'Try out this game';
  return (
    <Gradient colors={RESULT_GRADIENT[game]} style={styles.card}>
      <View style={styles.row}>
        <Avatar user={session.user} size={24} style={styles.face} />
        <BadgedName user={session.user} inlined textStyle={[TextStyles.regular, TextStyles.bold, styles.ink]} />
      </View>
      <Text numberOfLines={1} style={[TextStyles.regular, TextStyles.semiBold, styles.ink]}>{`played ${title}`}</Text>
      <Text style={[TextStyles.regular, styles.ink]}>{line}</Text>
      <View style={styles.row}>
        <Button
          text={`Play ${gameOf(game)?.title ?? ''}`}
          backgroundStyle={styles.button}
          textStyle={[TextStyles.regular, TextStyles.semiBold, styles.ink]}
          onPress={() => gameSharing.showGameShareTray({ game, gameData: gameData.gameDate ? gameData : null })}
        />
        <Text style={[TextStyles.regular, styles.on]}>on </Text>
        <ZephrinImage
          source={ZephrinImages.WelcomeLogo}
          alt="Korvanta"
          tintColor={DefaultColors.WHITE}
          style={styles.wordmark}
        />
      </View>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  card: { width: 320, minHeight: 159, padding: 16, borderRadius: 12, alignItems: 'flex-start', gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  face: { boxShadow: [{ offsetX: 0, offsetY: 1, blurRadius: 6, color: 'rgba(0, 0, 0, 0.25)' }], borderRadius: 12 },
  ink: { color: DefaultColors.WHITE },
  button: {
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.4)',
    borderRadius: 40,
    backgroundColor: 'transparent',
  },
  on: { color: 'rgba(255, 255, 255, 0.7)' },
  wordmark: { width: 85, height: 12, resizeMode: 'contain' },
});

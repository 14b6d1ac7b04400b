import { Image, StyleSheet, Text, View } from 'react-native';
import { arcadeEvents } from '@/analytics/events/arcade';
import { today } from '@/core/days';
import { usePressGuard } from '@/core/pressGuard';
import { push } from '@/nav/navigationRef';
import { ZephrinButton } from '@/ui/kit/Button';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { Game } from '../Games';
import { GameTitle } from '../GameTitle';

interface Props {
  game: Game;
  /** The user's status in today's game, such as "IN_PROGRESS". */
  status?: string;
  origin: string;
}

const LABELS: Record<string, string> = { IN_PROGRESS: 'Resume', DID_NOT_PLAY: 'Play Game' };

export function GameCard({ game, status = '', origin }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { id, title, route, description, icon } = game;
  const label = LABELS[status] ?? 'See Results';
  const play = usePressGuard(() => {
    push(route, { origin });
    const gameData = { gameDate: today() };
    arcadeEvents.gameState({ game: route, step: 'Game Started', gameData, archive: false, origin });
  });
  const openArchive = usePressGuard(() => push('ArcadeArchive', { game, origin }));

  return (
    <View style={[styles.card, { backgroundColor: Colors.ARCADE.BACKGROUND[id] }]}>
      <View style={styles.row}>
        <Image source={icon} alt="" style={styles.icon} />
        <View style={styles.words}>
          <GameTitle isPart game={id} style={[TextStyles.h3, TextStyles.semiBold]} />
          <Text style={[TextStyles.regular, { color: Colors.BLACK_70 }]}>{description}</Text>
        </View>
      </View>
      <View style={styles.row}>
        <ZephrinButton
          aria-label={`${label}: ${title}`}
          text={label}
          backgroundStyle={[styles.button, { backgroundColor: Colors.BLACK }]}
          textStyle={[TextStyles.regular, TextStyles.semiBold, { color: Colors.WHITE }]}
          onPress={play}
        />
        <TouchableButton aria-label={`Archive: ${title}`} style={styles.archive} onPress={openArchive}>
          <Text style={[TextStyles.regular, TextStyles.semiBold, styles.underlined]}>Archive</Text>
        </TouchableButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, borderRadius: 12, borderWidth: 1, borderColor: 'rgba(255, 255, 255, 0.12)' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 48, height: 48 },
  words: { flex: 1, gap: 4 },
  button: { minWidth: 140, borderRadius: 22, paddingHorizontal: 20 },
  archive: { marginLeft: 'auto', minHeight: 44, paddingHorizontal: 8, justifyContent: 'center' },
  underlined: { textDecorationLine: 'underline' },
});

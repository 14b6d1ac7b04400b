import { ScrollView, StyleSheet, Text } from 'react-native';
import type { GameDay } from '@/api/ArcadeService';
import { ZephrinButton } from '@/ui/kit/Button';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

function outcome({ gameResult, guesses = [] }: GameDay) {
  if (gameResult !== 'VICTORY') return 'Not this time';
  return guesses.length === 1 ? 'You got it at the first guess' : `You got it in ${guesses.length} guesses`;
}

/** How a day of a game went, and what was to be guessed. */
export function GameEnd({ gameData, onShare }: { gameData: GameDay; onShare: () => void }) {
  const { TextStyles } = useTheme().Theme;
  const { answer, itemInfo, image } = gameData;
  const uri = String(itemInfo?.image ?? image ?? '');
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="heading" style={[TextStyles.h3, TextStyles.semiBold, styles.text]}>
        {outcome(gameData)}
      </Text>
      {uri ? <ZephrinImage source={{ uri }} resizeMode="cover" style={styles.picture} /> : null}
      {answer ? <Text style={[TextStyles.h4, styles.text]}>{`It was ${answer}.`}</Text> : null}
      <ZephrinButton
        text="Share"
        backgroundStyle={styles.button}
        textStyle={{ color: DefaultColors.BLACK }}
        onPress={onShare}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 24 },
  text: { textAlign: 'center', color: DefaultColors.WHITE },
  picture: { width: 180, height: 270, borderRadius: 12 },
  button: { width: 200, height: 48, borderRadius: 24, backgroundColor: DefaultColors.WHITE },
});

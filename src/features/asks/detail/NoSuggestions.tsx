import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { useTheme } from '@/ui/theme/useTheme';
import type { ShownAsk } from '../components/shownAsk';
import { AskEmptyView } from './AskEmptyView';

const ENDED = ['No suggestions', 'This request has ended.'];
const OWN = ['Share your question!', 'Reach out to people outside of the Korvanta community.'];
const OTHERS = ['Help out', 'Share your wisdom! Add a suggestion now.'];

export const NoSuggestions = observer(function NoSuggestions({ shown, onShare }: { shown: ShownAsk; onShare(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { isOwn, ask } = shown;
  const hasEnded = ask.open === false;
  const [title, text] = hasEnded ? ENDED : isOwn ? OWN : OTHERS;
  return (
    <>
      <AskEmptyView ask={ask} />
      <View style={styles.words}>
        <Text style={[TextStyles.h4, TextStyles.bold]}>{title}</Text>
        <Text style={[TextStyles.regular, styles.text, { color: Colors.BLACK_65 }]}>{text}</Text>
        {isOwn && !hasEnded ? <ModalButton dark minWidth={160} text="Share" onPress={onShare} /> : null}
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  words: { alignItems: 'center', gap: 12, paddingHorizontal: 32, paddingVertical: 40 },
  text: { textAlign: 'center' },
});

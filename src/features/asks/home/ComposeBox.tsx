import { StyleSheet, Text, View } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { screens } from '@/nav/screens';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

const PROMPTS: Record<string, string> = {
  Books: 'I’m looking for a book to read...',
  Podcasts: 'I’m looking for a podcast to listen to...',
};

export function ComposeBox({ category }: { category: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const thing = Constants.SINGULAR_CATEGORY[category];
  const location = `Asks Tab | ${category}`;
  const start = () => {
    track('Post: Initiated A New Ask', { Location: location });
    screens.startCreateAskSlideUp({ category: thing, location });
  };
  return (
    <TouchableButton style={[styles.box, { borderColor: Colors.BLACK_15 }]} onPress={start}>
      <Text style={[TextStyles.h5, TextStyles.semiBold]}>{`Compose a ${thing ?? ''} Ask`}</Text>
      <View style={styles.line}>
        <Avatar user={session.user} size={24} />
        <Text style={[TextStyles.regular, styles.prompt, { color: Colors.BLACK_50 }]}>
          {PROMPTS[category] ?? 'I’m looking for a show or movie\nto watch...'}
        </Text>
      </View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  box: { marginHorizontal: Constants.PAGE_SIDE, marginTop: 16, padding: 16, borderWidth: 1, borderRadius: 10, gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  prompt: { flex: 1, lineHeight: 20 },
});

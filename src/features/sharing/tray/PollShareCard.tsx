import { Image, StyleSheet, Text, View } from 'react-native';
import { recordOf } from '@/core/refs';
import type { Ask, Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { ThemeContext, useTheme } from '@/ui/theme/useTheme';
import { lightTheme } from './lightTheme';

const SIDE = 112;
const THUMB = 52;
const SHADE = ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.5)'] as const;
const COLORS: Record<string, string> = DefaultColors.COLOR_MAP;

/** The preview of a poll in the share tray: its first two options. */
export const PollShareCard = ({ ask }: { ask: Ask }) => (
  <ThemeContext value={lightTheme}>
    <Card ask={ask} />
  </ThemeContext>
);

function Card({ ask }: { ask: Ask }) {
  const { TextStyles } = useTheme().Theme;
  const [category = ''] = ask.categories ?? [];
  const isPodcast = category === 'Podcasts';
  const [first, second] = (ask.suggestions ?? []).map((one) => recordOf(one)?.itemInfo);
  return (
    <View style={[styles.card, { backgroundColor: COLORS[category] ?? COLORS.Screenplay }]}>
      <Candidate item={first} isPodcast={isPodcast} />
      <View style={styles.band} />
      <Candidate item={second} isPodcast={isPodcast} />
      <View style={styles.middle}>
        <Image source={ZephrinImages.QuestionMarkIcon} alt="" tintColor={DefaultColors.WHITE} style={styles.question} />
        <View style={styles.label}>
          <Text
            allowFontScaling={false}
            style={[TextStyles.defaultWithSize(23), TextStyles.bold, { color: DefaultColors.PERSIMMON }]}
          >
            {ask.open === false ? 'Final Results' : 'Cast Your Vote!'}
          </Text>
        </View>
      </View>
      <Image source={ZephrinImages.WelcomeLogo} alt="" tintColor={DefaultColors.WHITE} style={styles.wordmark} />
    </View>
  );
}

/** An option of a poll. Podcast covers are square, so a blurred copy fills the rest of the height. */
function Candidate({ item = {}, isPodcast }: { item?: Item | null; isPodcast: boolean }) {
  return (
    <View style={styles.side}>
      <ItemDisplayImage item={item ?? {}} hideEars blurRadius={isPodcast ? 20 : undefined} style={styles.cover} />
      <Gradient colors={SHADE} locations={[0.5, 1]} style={StyleSheet.absoluteFill} />
      {isPodcast ? (
        <View style={styles.thumb}>
          <ItemDisplayImage item={item ?? {}} hideEars />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: 342, height: 176, borderRadius: 8, overflow: 'hidden', flexDirection: 'row' },
  side: { width: SIDE, height: 176, overflow: 'hidden' },
  cover: { resizeMode: 'cover' },
  band: { flex: 1 },
  thumb: { position: 'absolute', left: 30, top: (176 - THUMB) / 2, width: THUMB, height: THUMB },
  middle: { position: 'absolute', left: 20, top: 34, width: 300, height: 100, alignItems: 'center', gap: 12 },
  question: { width: 26, height: 42, resizeMode: 'contain' },
  label: { paddingHorizontal: 8, paddingVertical: 6, borderRadius: 6, backgroundColor: DefaultColors.WHITE },
  wordmark: { position: 'absolute', right: 17, bottom: 14, width: 61, height: 9, resizeMode: 'contain' },
});

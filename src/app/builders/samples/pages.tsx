import { useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { BarButton } from '@/ui/kit/page/BarButton';
import { FloatingButton } from '@/ui/kit/page/FloatingButton';
import { PageBar } from '@/ui/kit/page/PageBar';
import { PageLoading } from '@/ui/kit/page/PageLoading';
import { TwoListPage } from '@/ui/kit/page/TwoListPage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

const rows = (word: string) => Array.from({ length: 40 }, (_, index) => `${word} ${index + 1}`);
const LISTS = { Suggestions: rows('Suggestion'), Comments: rows('Comment') };

function Page() {
  const { TextStyles } = useTheme().Theme;
  const [active, setActive] = useState(0);
  return (
    <View style={styles.page}>
      <TwoListPage
        active={active}
        onChange={setActive}
        headerHeight={320}
        background={<Gradient colors={[DefaultColors.PRIME_TANGERINE, DefaultColors.BLACK]} style={styles.all} />}
        header={<Text style={[TextStyles.h1, styles.question]}>What shall we watch tonight?</Text>}
        title={<Text style={[TextStyles.h5, styles.white]}>From Ann</Text>}
        action={<FloatingButton text="Suggest" onPress={() => setActive(1 - active)} />}
        bar={
          <PageBar tint={DefaultColors.WHITE} onBack={() => {}}>
            <BarButton label="Share" icon={ZephrinImages.ShareIcon} tint={DefaultColors.WHITE} onPress={() => {}} />
          </PageBar>
        }
        tabs={Object.entries(LISTS).map(([label, data]) => ({
          label,
          list: (props) => (
            <Animated.FlatList
              {...props}
              data={data}
              renderItem={({ item }) => <Text style={[TextStyles.h5, styles.row]}>{item}</Text>}
            />
          ),
        }))}
      />
    </View>
  );
}

export const pages: Samples = {
  'TwoListPage (Reachable), PageBar, BarButton, FloatingButton': Page,
  'PageLoading: under way, refused': () => (
    <View style={styles.half}>
      <PageLoading title="" onRetry={() => {}} onBack={() => {}} />
      <PageLoading title="This group can’t be shown" trouble="It is gone." onRetry={() => {}} onBack={() => {}} />
    </View>
  ),
};

const styles = StyleSheet.create({
  page: { height: 640 },
  half: { height: 400 },
  all: { flex: 1 },
  question: { color: DefaultColors.WHITE, padding: 20 },
  white: { color: DefaultColors.WHITE },
  row: { height: 60, padding: 20 },
});

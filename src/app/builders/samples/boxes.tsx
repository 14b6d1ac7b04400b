/*
 * Fills the `boxes` table, which maps a caption to a function that renders a badge, bar, loader,
 * picture or similar kit component in one or more of its states. Entries that read the theme or
 * keep state are small components above the table, and the others are written inline. Because the
 * table holds functions and not elements, nothing is rendered on import, and `styles`, declared
 * last, is ready by the time an entry runs.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { Badge } from '@/ui/kit/Badge';
import { Button } from '@/ui/kit/Button';
import { CssLinearGradient } from '@/ui/kit/CssLinearGradient';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Loader } from '@/ui/kit/Loader';
import { ProgressBar } from '@/ui/kit/ProgressBar';
import { SadEmptyView } from '@/ui/kit/SadEmptyView';
import { Separator } from '@/ui/kit/Separator';
import { SponsoredBadge } from '@/ui/kit/SponsoredBadge';
import { Triangle, TriangleDown, TriangleIsometric } from '@/ui/kit/Triangle';
import { ZephrinBlurView } from '@/ui/kit/ZephrinBlurView';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { useTheme } from '@/ui/theme/useTheme';
import { Row } from '../Row';
import type { Samples } from '../Section';

function Counts() {
  const { GRADIENTS } = useTheme().Theme.Colors;
  return (
    <Row>
      <Badge size={24} />
      <Badge size={9} noText gradients={GRADIENTS.RASPBERRY} />
    </Row>
  );
}

function Bars() {
  const { Colors } = useTheme().Theme;
  // The keys are spelled like ProgressBar's props so that the object can be spread into it. Border
  // and background share one color, so the filled part is what stands out.
  const colors = { color: Colors.PRIMARY_BLUE, backgroundColor: Colors.EEEEEE, borderColor: Colors.EEEEEE };
  // 0 and 100 show the two ends and 35 a partly filled bar. The number is also the React key, so
  // the percentages in this list must differ from one another.
  return [0, 35, 100].map((done) => <ProgressBar key={done} completePercentage={done} radius={3} {...colors} />);
}

function Grounds() {
  // The tiles follow the theme: a gradient added to CLUB_GRADIENTS appears here without a change,
  // with its name as both key and label.
  const { CLUB_GRADIENTS } = useTheme().Theme.Colors;
  return (
    <Row>
      {Object.entries(CLUB_GRADIENTS).map(([name, text]) => (
        <CssLinearGradient key={name} cssGradient={text} style={styles.ground}>
          <Text style={styles.onGround}>{name}</Text>
        </CssLinearGradient>
      ))}
    </Row>
  );
}

function Empty() {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.empty}>
      <SadEmptyView>
        <Text style={TextStyles.h5}>Nothing here yet.</Text>
      </SadEmptyView>
    </View>
  );
}

/** Throws only when pressed, so that the page itself has no errors. */
function Breakable() {
  const [broken, setBroken] = useState(false);
  // The throw has to happen while rendering, because React's error boundaries do not catch what an
  // event handler throws. The press therefore only sets the flag, and the render that follows
  // fails.
  if (broken) throw new Error('This sample fails on purpose.');
  return <Button text="Break this card" onPress={() => setBroken(true)} />;
}

export const boxes: Samples = {
  'Badge: the unread count, a dot': Counts,
  'SponsoredBadge: badge, naked, inline, today': () => (
    <Row>
      <SponsoredBadge />
      <SponsoredBadge type="naked" />
      <SponsoredBadge type="inline" />
      <View style={styles.card}>
        <SponsoredBadge type="today" />
      </View>
    </Row>
  ),
  ProgressBar: Bars,
  'Loader: large, small': () => (
    <Row>
      <Loader />
      <Loader size="small" />
    </Row>
  ),
  Separator: () => <Separator />,
  'Triangle, TriangleDown, TriangleIsometric': () => (
    <Row>
      <Triangle color="#FF6F51" />
      <TriangleDown color="#FF6F51" />
      <TriangleIsometric />
      <TriangleIsometric color="#007AFF" size={16} rotate={180} />
    </Row>
  ),
  CssLinearGradient: Grounds,
  // The picture is positioned absolutely and comes first, so it lies behind the blur view, which
  // fills the box through `flex: 1`.
  ZephrinBlurView: () => (
    <View style={styles.blurred}>
      <ZephrinImage source={ZephrinImages.CoverImagePlaceholder1} style={styles.behind} />
      <ZephrinBlurView style={styles.blur}>
        <Text style={styles.onGround}>Over a blurred picture</Text>
      </ZephrinBlurView>
    </View>
  ),
  SadEmptyView: Empty,
  // The boundary encloses nothing but the button, so the error stops here and the other samples
  // stay on the page.
  ErrorBoundary: () => (
    <ErrorBoundary>
      <Breakable />
    </ErrorBoundary>
  ),
};

const styles = StyleSheet.create({
  card: { width: 120, height: 60, borderWidth: 1, borderColor: '#8E8E93', borderRadius: 10 },
  ground: { width: 104, height: 80, borderRadius: 8, padding: 10, justifyContent: 'flex-end' },
  onGround: { color: 'white', fontFamily: 'Inter', fontWeight: '600' },
  blurred: { height: 100, overflow: 'hidden', borderRadius: 8 },
  behind: { position: 'absolute', width: '100%', height: '100%' },
  blur: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  empty: { height: 220 },
});

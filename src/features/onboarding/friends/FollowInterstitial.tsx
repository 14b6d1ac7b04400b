import { useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { FollowRecommendedInterstitialTracking as tracking } from '@/analytics/events/FollowRecommendedInterstitialTracking';
import type { FollowCard } from '@/api/routes/users';
import { UserService } from '@/api/UserService';
import { useStable } from '@/core/useStable';
import { FollowUsersCard } from '@/features/people/components/FollowUsersCard';
import { popToTop } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { setUpFlow } from '../setUpFlow';

const HEADER = { ...NavigationHeaders.defaultHeader(''), ...NavigationHeaders.initialHeader() };

type Card = FollowCard | null;

/** Suggests people and groups to follow after the user has personalized a category. */
export function FollowInterstitial({ navigation, route }: ScreenProps<'FollowInterstitial'>) {
  const { origin, finishCallback } = route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;
  const [cards, setCards] = useState<Card[] | null>(null);
  const left = useRef(false);

  const leave = useStable(() => {
    // Leave only once. If there is nobody to suggest, the screen also closes by itself, possibly just after the user
    // has pressed "Next".
    if (left.current) return;
    left.current = true;
    if (origin === 'Onboarding') return setUpFlow.navigateToFinishOnboarding();
    finishCallback?.();
    popToTop();
  });

  // When the user comes back, let them leave again.
  useEffect(() => navigation.addListener('focus', () => void (left.current = false)), [navigation]);

  useEffect(() => {
    tracking.didLoadScreen(origin);
    let open = true;
    void UserService.getRecommendedFollow().then(({ result }) => {
      if (!open) return;
      const found = Array.isArray(result) ? result : [];
      setCards(found);
      if (!found.length && navigation.isFocused()) leave();
    });
    return () => void (open = false);
  }, [origin, navigation, leave]);

  useHeaderOptions(
    useMemo(() => {
      const next = () => {
        tracking.didClickHeaderNextScreen(origin);
        leave();
      };
      return { ...HEADER, ...NavigationHeaders.mainAction('Next', next) };
    }, [origin, leave]),
  );

  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <View style={styles.top}>
        <Text role="heading" style={[TextStyles.h2, TextStyles.semiBold, styles.title]}>
          Follow people with similar interests!
        </Text>
        <Text style={[TextStyles.regular, styles.text]}>
          We found you some people to follow who match your similar interests.
        </Text>
      </View>
      {cards ? null : <Loader wrapperStyle={styles.loader} />}
      {cards?.map((card, at) => (
        <ErrorBoundary key={`${card?.cardType}${at}`} of={card} fallback={null}>
          <FollowUsersCard cardType={card?.cardType} cardInfo={card} origin="Onboarding" />
        </ErrorBoundary>
      ))}
    </ScrollView>
  );
}
FollowInterstitial.navigationOptions = HEADER;

export default FollowInterstitial;

const styles = StyleSheet.create({
  page: { ...Columns.reading, gap: 16, paddingBottom: 100 },
  top: { padding: 20, gap: 8 },
  title: { lineHeight: 30 },
  text: { lineHeight: 20 },
  loader: { flex: 0, paddingVertical: 24 },
});

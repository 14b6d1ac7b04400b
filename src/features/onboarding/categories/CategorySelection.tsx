import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { accountEvents } from '@/analytics/events/accounts';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { getFullName } from '@/core/personNames';
import { usePressGuard } from '@/core/pressGuard';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { CheckIcon } from '@/ui/icons/CheckIcon';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { Avatar } from '@/ui/kit/Avatar';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { ProgressRing } from '@/ui/kit/ProgressRing';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { CATEGORIES } from '../categories';
import { choices } from '../choices';
import { setUpFlow } from '../setUpFlow';

const HEADER = NavigationHeaders.defaultHeader('Account Set up');
const ICONS = { 'TV & Movies': 'MovieIcon', Books: 'BookIcon', Podcasts: 'PodcastIcon' } as const;

/** The central screen of the setup: lists the categories and shows the user's progress. */
export const CategorySelection = observer(function CategorySelection({ route }: ScreenProps<'CategorySelection'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const [leaving, setLeaving] = useState(false);
  // The parameter is missing after a restart.
  const isUnlocked = route.params?.isUnlocked ?? ownership.getUnlockedCategories().length > 0;
  const done = choices.doneCategories;

  useEffect(() => {
    track('Category Selection A Variant Loaded', { origin: 'Onboarding' });
    if (!isUnlocked) accountEvents.setupPostRegistrationTrackingIfNeeded();
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the page opens
  }, []);
  useBack(() => track('Back Button on Category Selection A Variant', { location: 'Onboarding' }));

  const leave = usePressGuard(async () => {
    setLeaving(true);
    await setUpFlow.navigateToPostSelectionScreen();
    setLeaving(false);
  });
  useHeaderOptions(
    useMemo(() => {
      if (!isUnlocked) return HEADER;
      const action = leaving ? NavigationHeaders.rightLoader() : NavigationHeaders.mainAction('Done', leave);
      return { ...HEADER, ...action };
    }, [isUnlocked, leaving, leave]),
  );

  const open = usePressGuard((category: string) => {
    choices.setCurrentCategory(category);
    push('GenreSelection', {
      category,
      origin: 'Onboarding',
      numCategoriesUnlocked: done.length,
      isOnboarding: true,
    });
  });

  const { firstName, lastName } = session.user;
  return (
    <ScrollView
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}
    >
      <ProgressRing
        label="Account set-up"
        percent={Math.min(done.length * 30 + 10, 100)}
        radius={60}
        color={Colors.CATEGORY_COLORS['TV & Movies']}
      >
        <Avatar user={session.user} size={100} />
      </ProgressRing>
      <Text role="heading" aria-level={2} style={[TextStyles.h2, TextStyles.semiBold, styles.center]}>
        {['Welcome', getFullName({ firstName, lastName })].filter(Boolean).join(', ')}!
      </Text>
      <View style={[styles.box, { backgroundColor: Colors.CTA_BACKGROUND }]}>
        <Text style={[TextStyles.h5, TextStyles.semiBold, styles.center]}>
          {isUnlocked ? 'Nice work!' : 'What type of personalized recommendations would you like?'}
        </Text>
        <Text style={[TextStyles.regular, styles.center, { color: Colors.BLACK_65 }]}>
          {isUnlocked ? 'Select another category to personalize or press ‘Done’.' : 'Select a category to get started.'}
        </Text>
      </View>
      {CATEGORIES.map((category) => {
        const color = Colors.CATEGORY_COLORS[category];
        const isChecked = done.includes(category);
        return (
          <TouchableButton
            key={category}
            aria-label={isChecked ? `${category}, done` : category}
            style={[
              styles.row,
              { borderColor: Colors.ITEM_OUTLINE },
              isChecked && { borderColor: color, borderWidth: 2 },
            ]}
            onPress={() => open(category)}
          >
            <Image source={ZephrinImages[ICONS[category]]} alt="" resizeMode="contain" style={styles.icon} />
            <Text numberOfLines={1} adjustsFontSizeToFit style={[TextStyles.h4, TextStyles.semiBold, styles.name]}>
              {category}
            </Text>
            {isChecked ? <CheckIcon size={14} fill={color} /> : <ChevronRightIcon fill={Colors.BLACK_50} />}
          </TouchableButton>
        );
      })}
    </ScrollView>
  );
});

export default Object.assign(CategorySelection, { navigationOptions: HEADER });

const styles = StyleSheet.create({
  page: { ...Columns.form, alignItems: 'center', padding: Constants.PAGE_SIDE, gap: 16 },
  center: { lineHeight: 24, textAlign: 'center' },
  box: { width: '100%', borderRadius: 12, padding: 16, gap: 4, marginBottom: 8 },
  row: {
    width: '100%',
    minHeight: 72,
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
  },
  icon: { width: 32, height: 32 },
  name: { flex: 1 },
});

import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { useNewestOnly } from '@/core/newestOnly';
import { usePressGuard } from '@/core/pressGuard';
import type { Failure } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { useBackOut } from '@/nav/useBackOut';
import { shell } from '@/platform/shell';
import { isSessionError } from '@/records/showChangeError';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { servedName } from '../categories';
import { choices, type OfferedGenre } from '../choices';
import { GenrePill } from './GenrePill';

const NONE: string[] = [];

export const GenreSelection = observer(function GenreSelection({ navigation, route }: ScreenProps<'GenreSelection'>) {
  const { category = 'TV & Movies', genres = NONE, origin = 'Onboarding' } = route.params ?? {};
  // For users who started the setup on their TV, this is the first screen, and the parameters contain no category.
  const isOnboarding = route.params?.isOnboarding ?? !route.params?.category;
  const { Colors, TextStyles } = useTheme().Theme;
  const [isSaving, setSaving] = useState(false);
  const newest = useNewestOnly();
  const chosen = choices.getActiveGenresForCategory(category);
  const color = Colors.CATEGORY_COLORS[category as 'Books'];

  useBackOut({ navigation, route }, 'Back Button on Genre Screen', origin);
  useEffect(() => {
    track('Genre Selection A Variant Loaded', { origin });
    for (const name of genres) choices.setGenreSelect(name, category);
  }, [origin, genres, category]);

  const next = usePressGuard(() => {
    track('Genre Screen - Next Touched', { origin, category });
    onboardingEvents.onboardingCategorySelected({ category, genres: chosen, origin });
    setSaving(true);
    const lead = newest((error?: Failure | null) => {
      setSaving(false);
      if (error) {
        if (isSessionError(error)) return;
        const message = "We're experiencing issues at the moment. Please try again later.";
        return overlays.simpleAlert('Whoops', message);
      }
      onboardingEvents.onboardingAllSelectedCategories({ categories: choices.getSelectedCategories(), origin });
      push(category === 'TV & Movies' ? 'StreamingServiceSelection' : 'RecSelection', {
        ...route.params,
        category,
        selectedGenres: chosen,
        origin,
        isOnboarding,
        fromGenreSelection: true,
      });
    });
    UserService.updateUserGenres(servedName(category), chosen, lead);
  });
  const canContinue = chosen.length > 0;
  useHeaderOptions(
    useMemo(() => {
      const action = NavigationHeaders.mainAction('Next', canContinue ? next : null, 'Choose a genre first.');
      return { ...headerFor(category), ...(isSaving ? NavigationHeaders.rightLoader() : action) };
    }, [category, canContinue, isSaving, next]),
  );

  const toggle = (genre: OfferedGenre) => {
    shell.animateNextLayout();
    choices.onGenreSelect(genre, category);
  };
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <Text role="heading" aria-level={2} style={[TextStyles.h2, TextStyles.bold, styles.question]}>
        What <Text style={{ color: color }}>{category.slice(0, -1)}</Text> genres interest you?
      </Text>
      <View style={styles.pills}>
        {choices.getGenresForCategory(category).map((genre) => (
          <GenrePill
            key={genre.name}
            name={genre.name}
            color={color}
            isChosen={chosen.includes(genre.name)}
            onPress={() => toggle(genre)}
          />
        ))}
      </View>
    </ScrollView>
  );
});

const headerFor = (category = '') => NavigationHeaders.shadowHeader(`Personalize ${category}`);

export default Object.assign(GenreSelection, {
  navigationOptions: ({ route }: Pick<ScreenProps<'GenreSelection'>, 'route'>) => headerFor(route.params?.category),
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, padding: Constants.PAGE_SIDE, paddingBottom: 60 },
  question: { lineHeight: 30, marginBottom: 20 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});

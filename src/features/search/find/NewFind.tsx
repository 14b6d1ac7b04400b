import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';
import { sessionEvents } from '@/analytics/events/sessions';
import { cleanDiscoverMechanism, replaceParentOrigin, setSublocation } from '@/analytics/groups/originProps';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { closeSelf } from '@/nav/closeSelf';
import { navigate } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { SparkleIcon } from '@/ui/icons/SparkleIcon';
import { VeskLogo } from '@/ui/icons/VeskLogo';
import { Chip } from '@/ui/kit/Chip';
import { hideKeyboard } from '@/ui/kit/list/hideKeyboard';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import { SearchField } from '@/ui/kit/SearchField';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AutocompleteDropdown } from '../components/AutocompleteDropdown';
import { SearchBand } from '../components/header/SearchBand';
import { typeaheadEvents, useTypeahead } from '../components/header/typeahead';
import { LocalSearchStore } from './LocalSearchStore';
import { SearchFiltersModal } from './SearchFiltersModal';
import { SearchResult } from './SearchResult';

type Props = ScreenProps<'NewFind'>;

const TYPEAHEAD = 'NEW_EXPLORE';
const OFFERED = `${EVENTS.SHOW_AUTOCOMPLETE_RESULTS}_${TYPEAHEAD}` as const;

/** Finds titles by name or by a description of what the user is in the mood for. */
export const NewFind = observer(function NewFind({ navigation, route }: Props) {
  const { category, term, ...params } = route.params ?? {};
  const [origin] = useState(() => replaceParentOrigin(params.origin ?? 'Discover', 'Discover') as string);
  // The sublocation in the analytics origin belongs to the previous page. Replace it with the placeholder "x", which
  // `cleanDiscoverMechanism` then removes.
  const [place] = useState(() => cleanDiscoverMechanism(setSublocation(origin, 'x')));
  const [store] = useState(() => new LocalSearchStore(place));
  const [isFiltering, setFiltering] = useState(false);
  const { Colors } = useTheme().Theme;

  const [opener] = useState(category);
  useEffect(() => {
    sessionEvents.initiatedSession({ sessionName: 'Discover', category: opener, origin });
    return () => store.stop();
  }, [store, opener, origin]);
  useEffect(() => {
    if (!term || term === store.searchQuery) return;
    store.setActiveCategory(store.categoryIdOf(category));
    store.search(term);
  }, [store, term, category]);
  // Keep the search in the URL, so that it survives a reload and can be shared.
  const { searchQuery, activeCategory } = store;
  useEffect(() => {
    // Read from the store, because the effect above may have just started a search.
    navigation.setParams({ term: store.searchQuery || undefined, category: store.activeCategory });
  }, [store, navigation, searchQuery, activeCategory]);
  useEffect(() => OnboardingManager.checkSearchIntroStatus(() => !store.text && !store.hasSearched), [store]);
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, OFFERED, ([{ results }]) =>
      store.setAutocompleteSuggestions(results),
    );
    return () => subscription.remove();
  }, [store]);

  const { offer, hide } = useTypeahead(TYPEAHEAD, (title, autocompleteCategories) => {
    Keyboard.dismiss();
    store.search(title, { isAutocomplete: true, autocompleteCategories });
  });
  const openFilters = () => {
    Keyboard.dismiss();
    setFiltering(true);
  };
  const searchPrompt = (text: string) => {
    Keyboard.dismiss();
    ignoreSecondTap();
    store.search(text, { isVeskSuggestion: true });
  };

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <SearchBand onBack={() => closeSelf({ navigation, route })}>
        <SearchField
          isOnBand
          value={store.text}
          placeholder="What are you in the mood for?"
          isFirst={!term}
          onChangeText={(text) => {
            store.setText(text);
            offer(text);
          }}
          onSearch={(text) => {
            hide();
            store.search(text);
          }}
          onClear={() => store.clearSearch()}
          onFocus={() => offer(store.text)}
          onBlur={hide}
          style={styles.field}
        />
        <FilterButton count={store.activeFilters.length} onPress={openFilters} />
      </SearchBand>
      {store.searchQuery && (store.loadingVeskSuggestions || store.veskSuggestions.length) ? (
        <Chips label="More like this">
          <View style={styles.sparkle}>
            <SparkleIcon size={18} color={Colors.BLACK} />
          </View>
          {store.veskSuggestions.map((text) => (
            <Chip key={text} text={text} onPress={() => searchPrompt(text)} />
          ))}
        </Chips>
      ) : null}
      <Chips label="Categories">
        {store.categoryFilters.map(({ id, title }) => (
          <Chip
            key={id}
            text={title}
            isOn={store.activeCategory === id}
            onPress={() => {
              Keyboard.dismiss();
              if (id === 'Tags') return navigate('Find', { defaultCategory: 'Tags', enableCategoryBar: false });
              // The first search displays suggestions in place of this row.
              if (store.text && !store.searchQuery) ignoreSecondTap();
              store.setActiveCategory(id);
            }}
          />
        ))}
      </Chips>
      <View style={styles.page}>
        {store.hasSearched ? (
          <Found store={store} origin={place} onFilters={openFilters} />
        ) : (
          <Landing store={store} onPrompt={searchPrompt} onBrowse={openFilters} />
        )}
        <AutocompleteDropdown
          category={store.activeCategory}
          {...typeaheadEvents(TYPEAHEAD)}
          showResultsEvent={OFFERED}
        />
      </View>
      {isFiltering ? <SearchFiltersModal searchStore={store} closeModal={() => setFiltering(false)} /> : null}
    </View>
  );
});

export default Object.assign(NewFind, { navigationOptions: { headerShown: false } });

function FilterButton({ count, onPress }: { count: number; onPress(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton aria-label={count ? `Filter, ${count} on` : 'Filter'} style={styles.icon} onPress={onPress}>
      <Image source={ZephrinImages.FilterIcon} alt="" tintColor={Colors.BLACK} style={styles.filter} />
      {count ? (
        <View style={[styles.badge, { backgroundColor: Colors.CATEGORY_COLORS.Screenplay }]}>
          <Text style={[TextStyles.xSmall, TextStyles.semiBold, styles.count]}>{count}</Text>
        </View>
      ) : null}
    </TouchableButton>
  );
}

const Chips = ({ label, children }: { label: string; children: React.ReactNode }) => (
  <ScrollView
    horizontal
    role="group"
    aria-label={label}
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="always"
    style={[styles.column, styles.strip]}
    contentContainerStyle={styles.chips}
  >
    {children}
  </ScrollView>
);

interface FoundProps {
  store: LocalSearchStore;
  origin?: string;
  onFilters(): void;
}

const Found = observer(function Found({ store, origin, onFilters }: FoundProps) {
  const { TextStyles } = useTheme().Theme;
  const activeStreaming = store.activeStreamingFilters;
  return (
    <>
      <Text role="status" numberOfLines={1} style={[TextStyles.regular, styles.column, styles.message]}>
        {store.resultsMessage}
      </Text>
      <PagedList<Item>
        // Resets the scroll position for each new search.
        key={`${store.activeCategory} ${store.resultsMessage}`}
        feed={store.results}
        row={(item) => <SearchResult item={item} activeStreaming={activeStreaming} origin={origin} />}
        label="Titles"
        failure="The search did not work."
        empty={
          store.activeFilters.length ? (
            <Notice
              text="No results found. Try turning off some of your filters."
              action="Update my filters"
              onPress={onFilters}
            />
          ) : store.isGlobalSearch ? (
            'No results found. Check for typos, or describe it in other words.'
          ) : (
            'No results found. Check for typos, or choose “Top” to search everything.'
          )
        }
        placeholder={68}
        gap={16}
        fixed
        keyboardDismissMode="on-drag"
        contentContainerStyle={[styles.column, styles.list]}
      />
    </>
  );
});

interface LandingProps {
  store: LocalSearchStore;
  onPrompt(text: string): void;
  onBrowse(): void;
}

const Landing = observer(function Landing({ store, onPrompt, onBrowse }: LandingProps) {
  const { Colors, TextStyles } = useTheme().Theme;
  const keyboard = useKeyboardHeight();
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={hideKeyboard}
      contentContainerStyle={[styles.column, styles.landing, { paddingBottom: 40 + keyboard }]}
    >
      <View style={styles.title}>
        <SparkleIcon size={24} color={Colors.BLACK} />
        <Text role="heading" style={[TextStyles.h3, TextStyles.semiBold]}>
          Start Discovering
        </Text>
      </View>
      <View style={styles.wishes}>
        {store.defaultVeskSuggestions.map((text) => (
          <Chip key={text} text={text} onPress={() => onPrompt(text)} />
        ))}
      </View>
      {store.isRegularCategory ? (
        <TouchableButton style={[styles.browse, { backgroundColor: Colors.CTA_BACKGROUND }]} onPress={onBrowse}>
          <Image source={ZephrinImages.FilterIcon} alt="" tintColor={Colors.BLACK} style={styles.filter} />
          <Text style={[TextStyles.h5, TextStyles.semiBold]}>
            {store.activeCategory === 'Screenplay' ? 'Browse by Service' : 'Browse by Genre'}
          </Text>
        </TouchableButton>
      ) : (
        <View style={styles.title}>
          <Text style={[TextStyles.small, { color: Colors.BLACK_50 }]}>ENHANCED BY</Text>
          <VeskLogo size={26} />
        </View>
      )}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  column: Columns.grid,
  // Overlaps the field's edge, so that the whole placeholder fits on phones that are 360 points wide.
  icon: { width: 44, height: 48, marginLeft: -4, marginRight: -20, alignItems: 'center', justifyContent: 'center' },
  field: { flex: 1 },
  filter: { width: 18, height: 18 },
  badge: {
    position: 'absolute',
    top: 6,
    right: 4,
    minWidth: 16,
    height: 16,
    borderRadius: 8,
    justifyContent: 'center',
  },
  count: { color: 'white', textAlign: 'center' },
  strip: { flexGrow: 0, flexShrink: 0 },
  chips: { minHeight: 44, gap: 8, paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 6, alignItems: 'center' },
  sparkle: { marginRight: 2 },
  message: { flexShrink: 0, paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 8 },
  list: { paddingTop: 8, paddingBottom: 40 },
  landing: { alignItems: 'center', gap: 24, paddingHorizontal: 24, paddingTop: 40 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wishes: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10 },
  browse: { height: 48, borderRadius: 24, paddingHorizontal: 24, flexDirection: 'row', alignItems: 'center', gap: 10 },
});

import { useState } from 'react';
import { View } from 'react-native';
import { AutocompleteDropdown } from '@/features/search/components/AutocompleteDropdown';
import { ExploreSearchBox } from '@/features/search/components/header/ExploreSearchBox';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import { typeaheadEvents } from '@/features/search/components/header/typeaheadEvents';
import { InboxBell } from '@/ui/kit/InboxBell';
import { SearchField } from '@/ui/kit/SearchField';
import type { Samples } from '../Section';

const TABS = [
  { title: 'TV & Movies', categories: ['Screenplay'] },
  { title: 'Books', categories: ['Books'] },
  { title: 'Podcasts', categories: ['Podcasts'] },
];

function Whole() {
  const [tab, setTab] = useState(TABS[0]!);
  const [isOpen, setOpen] = useState(false);
  const [count, setCount] = useState(2);
  return (
    <ExploreSearchHeader
      origin="Community"
      search={{ onSearch: () => {} }}
      tabs={{ categories: TABS, activeCategory: tab, onCategoryChange: setTab, activeCategoryPips: new Set(['Books']) }}
      filters={{
        activeFilterCount: count,
        showSmartFilters: isOpen,
        onSmartFilterToggle: () => setOpen(!isOpen),
        onClearFiltersPress: () => setCount(0),
      }}
    />
  );
}

function Tabs() {
  const [tab, setTab] = useState(TABS[0]!);
  return (
    <ExploreSearchHeader
      origin="Asks Tab"
      tabs={{ categories: TABS, activeCategory: tab, onCategoryChange: setTab, isFullWidth: true }}
    />
  );
}

function Field() {
  const [text, setText] = useState('Dune');
  return <SearchField value={text} placeholder="Search titles" onChangeText={setText} onSearch={() => {}} />;
}

export const search: Samples = {
  'ExploreSearchHeader: all of it': Whole,
  'ExploreSearchHeader: tabs of equal width': Tabs,
  'ExploreSearchBox with AutocompleteDropdown: type three letters': () => (
    <View style={{ height: 300 }}>
      <ExploreSearchBox typeahead="BUILDERS" searchPlaceholder="Search titles" onSearch={() => {}} />
      <View>
        <AutocompleteDropdown category="Screenplay" {...typeaheadEvents('BUILDERS')} />
      </View>
    </View>
  ),
  SearchField: Field,
  InboxBell: () => <InboxBell color="gray" />,
};

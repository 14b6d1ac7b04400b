import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Item } from '@/core/types';
import { AutocompleteDropdown } from '@/features/search/components/AutocompleteDropdown';
import { ExploreSearchBox } from '@/features/search/components/header/ExploreSearchBox';
import { ExploreSearchHeader } from '@/features/search/components/header/ExploreSearchHeader';
import { typeaheadEvents } from '@/features/search/components/header/typeahead';
import { push } from '@/nav/navigationRef';
import { InboxBell } from '@/ui/kit/InboxBell';
import { SearchField } from '@/ui/kit/SearchField';
import { Openers } from '../Openers';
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
      search={{ onSearch: () => {}, isFirst: false }}
      tabs={{ categories: TABS, activeCategory: tab, onCategoryChange: setTab, activeCategoryPips: new Set(['Books']) }}
      filters={{
        activeCategory: tab,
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

function Pick() {
  const [items, setItems] = useState<Item[]>([]);
  const [said, say] = useState('');
  const open = (params: object) => () =>
    push('ItemSelection', {
      selectedItems: items,
      onItemSelectionFinished: (chosen: Item[]) => {
        setItems(chosen);
        say(`Finished with ${chosen.length}: ${chosen.map(({ title }) => title).join(', ')}`);
      },
      ...params,
    });
  return (
    <>
      <Openers
        of={{
          'Pick films and shows': open({ category: 'Shows' }),
          'Attach one to a message': open({ title: 'Attach Item', selectedItems: [], forChat: true }),
          'Add books to Now Reading': open({ category: 'Books', isMyStuff: true, itemState: 'inProgress' }),
        }}
      />
      <Text aria-live="polite">{said}</Text>
    </>
  );
}

export const search: Samples = {
  'ItemSelection, the page on which items are picked': Pick,
  'ExploreSearchHeader: all of it': Whole,
  'ExploreSearchHeader: tabs of equal width': Tabs,
  'ExploreSearchBox with AutocompleteDropdown: type three letters': () => (
    <View style={{ height: 300 }}>
      <ExploreSearchBox typeahead="BUILDERS" searchPlaceholder="Search titles" isFirst={false} onSearch={() => {}} />
      <View>
        <AutocompleteDropdown category="Screenplay" {...typeaheadEvents('BUILDERS')} />
      </View>
    </View>
  ),
  SearchField: Field,
  InboxBell: () => <InboxBell color="gray" />,
};

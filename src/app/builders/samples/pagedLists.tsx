import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { wholeFeed, type Feed } from '@/core/PagedFeed';
import type { ShownItem } from '@/core/ShownItem';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { SimpleItemView } from '@/features/items/components/views/SimpleItemView';
import { AlphabetFlatList, type AlphabetList } from '@/ui/kit/AlphabetFlatList';
import { BottomTrayFlatlist } from '@/ui/kit/BottomTrayFlatlist';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import { useTheme } from '@/ui/theme/useTheme';
import { OwnItems } from '../OwnItems';
import type { Samples } from '../Section';

/** Returns a feed whose state never changes, such as one that is always loading. */
const items = (rows: readonly ShownItem[], state?: Partial<Feed<ShownItem>>) => ({
  ...wholeFeed(rows, ({ thirdPartyId }) => String(thirdPartyId)),
  ...state,
});

const drawItem = (item: ShownItem) => <SimpleItemView item={item} />;
const drawPoster = (item: ShownItem) => (
  <View style={styles.poster}>
    <ItemDisplayImage item={item} />
  </View>
);

const STATES: Record<string, Partial<Feed<ShownItem>>> = {
  loading: { busy: 'first', ended: false },
  failed: { error: 'The line is down.', failed: 'first', ended: false },
  empty: {},
};

function Names() {
  const { TextStyles } = useTheme().Theme;
  const list = useRef<AlphabetList>(null);
  const data = ['Ada', 'Bo', 'Cleo'].map((name) => ({ title: name[0]!, data: [name, `${name} Lind`] }));
  const text = (words: string) => <Text style={[TextStyles.h5, styles.name]}>{words}</Text>;
  return (
    <View style={styles.names}>
      <AlphabetFlatList
        ref={list}
        data={data}
        renderItem={({ item }) => text(item)}
        renderSectionHeader={({ section }) => text(section.title)}
      />
    </View>
  );
}

export const pagedLists: Samples = {
  'PagedList, RefreshControl: loading, failed, empty': () =>
    Object.entries(STATES).map(([name, state]) => (
      <View key={name} style={styles.list}>
        <PagedList
          feed={items([], state)}
          row={drawItem}
          label={`A list: ${name}`}
          empty="Save a film, and it stands here."
        />
      </View>
    )),
  'PagedList: in sections, a later page failed': () => (
    <OwnItems>
      {(own) => (
        <View style={styles.list}>
          <PagedList
            feed={items([...own].sort(byKind), { error: 'The line is down.', failed: 'more', ended: false })}
            row={drawItem}
            label="By kind"
            empty={null}
            sections={{ of: kindOf, heading: (title) => <Heading title={title} />, sticky: true }}
          />
        </View>
      )}
    </OwnItems>
  ),
  'PagedList: a grid; a row': () => (
    <OwnItems>
      {(own) => (
        <>
          <View style={styles.list}>
            <PagedList feed={items(own)} row={drawPoster} label="Grid" empty={null} columns={3} gap={8} />
          </View>
          <View style={styles.row}>
            <PagedList
              feed={items(own)}
              row={drawPoster}
              label="Row"
              empty={null}
              horizontal
              gap={8}
              placeholder={100}
            />
          </View>
          <View style={styles.row}>
            <PagedList
              feed={items([], STATES.loading)}
              row={drawPoster}
              label="Loading row"
              empty={null}
              horizontal
              gap={8}
              placeholder={100}
            />
          </View>
        </>
      )}
    </OwnItems>
  ),
  Notice: () => <Notice text="Nobody has reviewed this yet." action="Write a review" onPress={() => {}} />,
  BottomTrayFlatlist: () => (
    <BottomTrayFlatlist
      data={Array.from({ length: 14 }, (_, at) => `Row ${at + 1}`)}
      renderItem={({ item }) => <Text style={styles.name}>{item}</Text>}
    />
  ),
  AlphabetFlatList: Names,
};

const kindOf = ({ categories }: ShownItem) => categories?.[0] ?? '';
const byKind = (one: ShownItem, other: ShownItem) => kindOf(one).localeCompare(kindOf(other));

function Heading({ title }: { title: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <Text role="heading" style={[TextStyles.h5, TextStyles.semiBold, styles.name, { backgroundColor: Colors.WHITE }]}>
      {title}
    </Text>
  );
}

const styles = StyleSheet.create({
  list: { height: 300 },
  names: { height: 480 },
  row: { height: 150 },
  poster: { height: 150, minWidth: 100 },
  name: { padding: 8 },
});

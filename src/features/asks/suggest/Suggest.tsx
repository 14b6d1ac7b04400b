import { useEffect, useMemo, useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, TextInput, View } from 'react-native';
import { ActiveFindService } from '@/api/ActiveFindService';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { identity } from '@/core/items/identity';
import type { Ask, Item } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import { ItemView } from '@/features/items/components/views/ItemView';
import { AutocompleteDropdown } from '@/features/search/components/AutocompleteDropdown';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { hasVoted } from '@/records/knownPeople';
import { suggestionsOf } from '@/records/suggestions';
import { asks } from '@/records/tables';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { SearchIcon } from '@/ui/icons/SearchIcon';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';

type Props = ScreenProps<'Suggest'>;

const TYPED = `${EVENTS.AUTOCOMPLETE_VALUE_ON_CHANGE}_SUGGEST` as const;
const HIDE = `${EVENTS.HIDE_AUTOCOMPLETE_MODAL}_SUGGEST` as const;
const CHOSEN = `${EVENTS.AUTOCOMPLETE_RESULT_SELECTED}_SUGGEST` as const;

/** The page on which the user answers an ask: with something of their own, or whatever the catalogue has. */
export function Suggest(props: Props) {
  const { navigation, route } = props;
  const { ask, actionForBack } = route.params ?? {};
  const leave = useStable(() => closeSelf({ navigation, route }));
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.shadowHeader('Suggest an Item'),
        ...NavigationHeaders.backHandler(() => (actionForBack ? actionForBack(leave) : leave())),
      }),
      [actionForBack, leave],
    ),
  );
  // A link to this page names no ask.
  useEffect(() => {
    if (!ask?._id) leave();
  }, [ask, leave]);
  return ask?._id ? <Answers {...props} ask={ask} /> : null;
}
Suggest.navigationOptions = NavigationHeaders.shadowHeader('Suggest an Item');

export default Suggest;

function Answers({ route, ask }: Props & { ask: Ask }) {
  const { onSuggest, origin = 'Ask' } = route.params ?? {};
  const { itemStore } = useStores();
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const [text, setText] = useState('');
  /** What is looked for; nothing shows the user's own items. */
  const [wanted, want] = useState('');
  const category = ask.categories?.[0] ?? '';
  const isFilmed = isScreenplayCategory(category);
  const thing = Constants.SINGULAR_CATEGORY[category]?.toLowerCase() ?? 'title';

  const feed = usePagedFeed<Item>(
    {
      keyOf: identity.getItemKey,
      load(_cursor, done) {
        if (!wanted) {
          const own = itemStore.items.filter((item) => ask.categories?.includes(item.categories?.[0] ?? ''));
          const date = ({ lastUpdateDate }: Item) => lastUpdateDate ?? '';
          return done(null, { rows: own.sort((one, other) => date(other).localeCompare(date(one))) });
        }
        const options = { filter: 'korvanta-v2', searchText: wanted };
        ActiveFindService.find(isFilmed ? 'Screenplay' : category, options, (error, items) =>
          error ? done(error) : done(null, { rows: items ?? [] }),
        );
      },
    },
    wanted,
  );

  const box = useRef<TextInput>(null);
  useEffect(() => {
    // The page has to arrive first.
    const timer = setTimeout(() => box.current?.focus(), 400);
    return () => clearTimeout(timer);
  }, []);
  const hide = () => EventEmitterManager.emit(null, HIDE);
  const type = (searchValue: string) => {
    setText(searchValue);
    if (searchValue) EventEmitterManager.emit(null, TYPED, { searchValue });
    else clear();
  };
  const search = useStable((title: string) => {
    setText(title);
    want(title.trim());
    hide();
  });
  const clear = () => search('');
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(null, CHOSEN, ([{ result }]) => {
      Keyboard.dismiss();
      search(result);
    });
    return () => subscription.remove();
  }, [search]);

  const row = useStable((item: Item) => {
    const key = identity.getItemKey(item);
    const known = suggestionsOf(asks.of(ask)).find(({ itemInfo }) => itemInfo && identity.getItemKey(itemInfo) === key);
    return (
      <ItemView
        item={item}
        ask={ask}
        matchingSuggestion={known}
        suggestion={hasVoted(known) ? known : null}
        origin={origin}
        onPress={(pressed) => push('ItemDetail', { item: { ...pressed }, origin })}
        onSuggest={onSuggest}
        style={styles.row}
      />
    );
  });

  return (
    <View style={[Layout.background, styles.page]}>
      <View style={[styles.search, { borderColor: Colors.BLACK }]}>
        <TextInput
          ref={box}
          aria-label={`Find a ${thing}`}
          allowFontScaling={false}
          autoCorrect={false}
          returnKeyType="search"
          selectTextOnFocus
          value={text}
          placeholder="Search"
          placeholderTextColor={Colors.BLACK_40}
          selectionColor={Colors.PRIMARY_BLUE}
          style={[TextStyles.h3, styles.box]}
          onChangeText={type}
          onSubmitEditing={() => search(text)}
          onBlur={hide}
        />
        {text ? (
          <TouchableButton aria-label="Clear" hitSlop={12} onPress={clear}>
            <CloseXIcon size={16} fill={Colors.BLACK_60} />
          </TouchableButton>
        ) : (
          <SearchIcon size={20} fill={Colors.BLACK_60} />
        )}
      </View>
      <PagedList
        feed={feed}
        row={row}
        label={wanted ? 'Found' : 'Your own'}
        failure="The catalogue could not be searched."
        empty={wanted ? `Nothing was found for “${wanted}”.` : `Search for the ${thing} that you have in mind.`}
        placeholder={190}
        fixed
        keyboardDismissMode="on-drag"
        header={
          feed.rows.length ? (
            <Text role="heading" style={[TextStyles.regular, TextStyles.semiBold, styles.caption]}>
              {wanted ? `Suggest a ${thing}` : `Your rated ${thing}s`}
            </Text>
          ) : null
        }
        contentContainerStyle={styles.list}
      />
      <AutocompleteDropdown
        category={category}
        onValueChangeEvent={TYPED}
        hideEvent={HIDE}
        onResultSelectedEvent={CHOSEN}
        style={styles.titles}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 640, alignSelf: 'center' },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 52,
    marginHorizontal: 16,
    borderBottomWidth: 2,
  },
  box: { flex: 1, minWidth: 0, outlineStyle: 'none' as 'solid' },
  caption: { marginHorizontal: 16, marginTop: 20, marginBottom: 16 },
  list: { paddingBottom: 48 },
  row: { paddingTop: 44 },
  titles: { top: 54, left: 16, right: 16, width: 'auto', marginHorizontal: 0 },
});

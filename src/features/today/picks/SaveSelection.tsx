import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { identity } from '@/core/items/identity';
import type { Item } from '@/core/types';
import { PickGrid, MAX_WIDTH } from '@/features/items/components/picks/PickGrid';
import { SelectionItem } from '@/features/items/components/picks/SelectionItem';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBackOut } from '@/nav/useBackOut';
import { itemRecords } from '@/records/items/records';
import { undoRecord, type UndoRecord } from '@/records/items/undoRecord';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { TryAgain } from './TryAgain';
import { useTrending } from './useTrending';

const HEADER = NavigationHeaders.defaultHeader('');

interface Props {
  item: Item;
  size: { width: number; height: number };
  onPress: (item: Item) => void;
  onLoad: () => void;
}

const SaveTile = observer(function SaveTile({ item, size, onPress, onLoad }: Props) {
  const { Colors } = useTheme().Theme;
  return (
    <SelectionItem
      item={item}
      isSelected={!!itemRecords.getItem(item)?.bookmarked}
      overlayType="save"
      overlayColor={Colors.PERSIMMON}
      style={size}
      onPress={onPress}
      onLoad={onLoad}
    />
  );
});

export function SaveSelection({ navigation, route }: ScreenProps<'SaveSelection'>) {
  const { interest = 'TV & Movies', origin = 'Onboarding', finishCallback } = route.params ?? {};
  const { itemStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [isContinuing, setContinuing] = useState(false);
  const hasReportedPoster = useRef(false);

  useEffect(() => track('Save Selection Screen Loaded', { Location: origin, Category: interest }), [origin, interest]);
  useBackOut({ navigation, route }, 'Back Button on Save Selection', origin);

  const leave = useCallback(() => closeSelf({ navigation, route }), [navigation, route]);
  const { items, hasFailed, retry } = useTrending(interest, leave);

  /** States of the items before they were saved here, by item key. Unsaving restores them. */
  const before = useRef(new Map<string, UndoRecord>());
  const toggle = useCallback(
    (item: Item) => {
      const key = identity.getItemKey(item);
      const own = itemRecords.getItem(item) ?? item;
      if (own.bookmarked) {
        itemEvents.unsavedItem({ item, origin });
        const state = before.current.get(key);
        if (state) itemStore.undoItemStateChange(item, state);
        else itemStore.removeFromMyStuff(item);
      } else {
        before.current.set(key, undoRecord(own));
        itemEvents.savedItem({ item, origin });
        itemStore.bookmark(item);
      }
    },
    [itemStore, origin],
  );

  const reportPoster = useCallback(() => {
    if (hasReportedPoster.current) return;
    hasReportedPoster.current = true;
    track('Loaded Save Selection Image', { Location: origin, Category: interest });
  }, [origin, interest]);

  const next = useCallback(() => {
    // All saved items were saved on this screen, because only unsaved ones were offered.
    const saved = (items ?? []).filter((item) => itemRecords.getItem(item)?.bookmarked).length;
    setContinuing(true);
    track('Save Selection Screen - Next Touched', { Location: origin, 'Num Items Saved': saved });
    closeSelf({ navigation, route }, 2);
    finishCallback?.(saved > 0);
  }, [items, navigation, route, origin, finishCallback]);

  useHeaderOptions(
    useMemo(() => {
      const action = NavigationHeaders.rightTextActionWithStyle('Next', next, [
        TextStyles.h4,
        { color: Colors.PRIMARY_BLUE },
      ]);
      return { ...HEADER, ...(isContinuing ? NavigationHeaders.rightLoader() : action) };
    }, [isContinuing, next, TextStyles, Colors]),
  );

  const page = { backgroundColor: Colors.WHITE };
  if (hasFailed) return <TryAgain onPress={retry} />;
  if (!items) return <Loader wrapperStyle={page} />;

  const noun = interest === 'TV & Movies' ? 'TV & movie' : interest.toLowerCase();
  return (
    <ScrollView style={page} contentContainerStyle={styles.content} stickyHeaderIndices={[0]}>
      <View style={page}>
        <Text role="heading" style={[TextStyles.h3, styles.message]}>
          <Text style={TextStyles.bold}>The more</Text> you select, <Text style={TextStyles.bold}>the better</Text> your{' '}
          {noun} list will be.
        </Text>
      </View>
      <PickGrid items={items} gap={16} rowGap={16}>
        {(item, size) => <SaveTile item={item} size={size} onPress={toggle} onLoad={reportPoster} />}
      </PickGrid>
    </ScrollView>
  );
}
SaveSelection.navigationOptions = HEADER;

export default SaveSelection;

const styles = StyleSheet.create({
  content: { paddingBottom: 80 },
  message: {
    width: '100%',
    maxWidth: MAX_WIDTH,
    alignSelf: 'center',
    paddingHorizontal: Constants.PAGE_SIDE,
    paddingTop: 8,
    paddingBottom: 16,
    lineHeight: 28,
  },
});

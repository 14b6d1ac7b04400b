import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { usePressGuard } from '@/core/pressGuard';
import type { Item, Done } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import { PickGrid } from '@/features/items/components/picks/PickGrid';
import { SelectionItem } from '@/features/items/components/picks/SelectionItem';
import { globalRootStore } from '@/features/stores/RootStore';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { useBackOut } from '@/nav/useBackOut';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { session } from '@/session/session';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { SearchField } from '@/ui/kit/SearchField';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { choices } from '../choices';
import { leavePicks } from './leavePicks';
import { FreeHeadline, PickHeadline } from './PickHeadline';
import { usePickFeed } from './usePickFeed';

/** The service needs a moment to deal the first cards of a category. */
const BEFORE_CARDS_MS = 1000;

/** The category may have been unlocked elsewhere since the day's cards were dealt: they still offer it. */
const isOffered = (served: string) =>
  globalRootStore.todayStore.todayFeed.some(({ type, category }) => type === 'unlockCat' && category === served);

/** Unlocks a category for the Today tab, and answers when its cards are there: whether they are new. */
function unlockCategory(category: string, wasUnlocked: boolean, origin: string, done: Done<boolean>) {
  const sameSession = session.watch();
  const served = category === 'TV & Movies' ? 'Screenplay' : category;
  UserService.flowComplete(category === 'TV & Movies' ? ['Movies', 'Shows'] : [category], (error, user) => {
    if (!sameSession()) return;
    if (error || !user) return done(error ?? 'No user');
    AuthManager.setCurrentUser(user);
    if ((wasUnlocked && !isOffered(served)) || !ownership.getUnlockedCategories().includes(category))
      return done(null, false);

    onboardingEvents.categoryUnlocked({ category, origin });
    EventEmitterManager.emit(null, Constants.EVENTS.CATEGORY_UNLOCKED, category);
    CacheManager.removeItems([`${Constants.TODAY_CATEGORY_FEED}_${served}`]);
    setTimeout(() => {
      if (sameSession()) void globalRootStore.todayStore.addCategoryOnTodayFeed(served, () => done(null, true));
    }, BEFORE_CARDS_MS);
  });
}

/** The user picks titles that they like, until there are enough to unlock the category. */
export const RecSelection = observer(function RecSelection({ navigation, route }: ScreenProps<'RecSelection'>) {
  const params = route.params ?? {};
  const { category = 'TV & Movies', origin = 'Onboarding', ignoreMinRequirement = false } = params;
  const { itemStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [text, setText] = useState('');
  const [wasUnlocked] = useState(() => ownership.getUnlockedCategories().includes(category));
  const [isUnlocking, setUnlocking] = useState(false);
  const { items, isLoading, notice, search, keep } = usePickFeed({ ...params, category });

  useBackOut({ navigation, route }, 'Back Button on Rec Selection Variant A', origin);
  useEffect(() => {
    track('Recommendation Selection Screen Variant A Loaded', { origin, Category: category });
    onboardingEvents.onboardingCategoryPickItemsRequired({
      category,
      picksRequired: choices.getMinForCategory(category),
    });
  }, [origin, category]);

  const press = useCallback(
    (item: Item) => {
      const isPicked = choices.togglePick(item);
      itemEvents[isPicked ? 'recommendedItem' : 'unrecommendedItem']({ item, origin, addTipContext: false });
      if (isPicked) itemStore.likeItem(item);
      else itemStore.unlikeItem(item);
      if (isPicked) keep(item);
    },
    [itemStore, origin, keep],
  );

  const next = usePressGuard(() => {
    track('Onboarding Recommend - Next Touched', { origin });
    setUnlocking(true);
    unlockCategory(category, wasUnlocked, origin, (error, isNew) => {
      setUnlocking(false);
      if (error) return KVLogger.errorAlert('Oops!', 'There was an error. Please try again later.');
      leavePicks({ navigation, route }, !!isNew);
    });
  });

  const canContinue = ignoreMinRequirement || choices.userHasMetMinForCategory(category);
  useHeaderOptions(
    useMemo(() => {
      const word = route.params?.origin === 'Onboarding' ? 'Next' : 'Done';
      const action = NavigationHeaders.rightTextAction(word, canContinue ? next : null);
      return { ...headerFor(category), ...(isUnlocking ? NavigationHeaders.rightLoader() : action) };
    }, [route, category, canContinue, isUnlocking, next]),
  );

  return (
    <ScrollView
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={styles.page}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
    >
      <View style={styles.top}>
        {ignoreMinRequirement ? <FreeHeadline /> : <PickHeadline category={category} />}
        <SearchField
          value={text}
          placeholder={`Search ${category}`}
          autoCorrect={false}
          onChangeText={(typed) => {
            setText(typed);
            if (!typed) search('');
          }}
          onSearch={search}
          style={{ backgroundColor: Colors.CTA_BACKGROUND }}
        />
        {notice ? (
          <Text role="status" style={TextStyles.h6}>
            {notice}
          </Text>
        ) : null}
      </View>
      {isLoading ? <Loader wrapperStyle={styles.loader} /> : null}
      <PickGrid items={items} gap={16} rowGap={16}>
        {(item, size) => <PickTile item={item} size={size} onPress={press} />}
      </PickGrid>
    </ScrollView>
  );
});

interface TileProps {
  item: Item;
  size: { width: number; height: number };
  onPress: (item: Item) => void;
}

const PickTile = observer(function PickTile({ item, size, onPress }: TileProps) {
  return (
    <SelectionItem
      item={item}
      isSelected={choices.isItemSelected(item)}
      overlayType="recommend"
      style={size}
      onPress={onPress}
    />
  );
});

const headerFor = (category = '') => NavigationHeaders.shadowHeader(`Personalize ${category}`);

export default Object.assign(RecSelection, {
  navigationOptions: ({ route }: Pick<ScreenProps<'RecSelection'>, 'route'>) => headerFor(route.params?.category),
});

const styles = StyleSheet.create({
  page: { paddingBottom: 60 },
  top: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: 20, gap: 24 },
  loader: { flex: 0, paddingVertical: 24 },
});

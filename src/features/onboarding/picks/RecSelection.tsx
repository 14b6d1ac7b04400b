import { observer } from 'mobx-react-lite';
import { useCallback, useDeferredValue, useEffect, useMemo, useRef, useState } from 'react';
import {
  StyleSheet,
  Text,
  View,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { onboardingEvents } from '@/analytics/events/onboarding';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { afterFrame } from '@/core/frames';
import { KVLogger } from '@/core/KVLogger';
import { useNewestOnly } from '@/core/newestOnly';
import { usePressGuard } from '@/core/pressGuard';
import type { Failure, Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { AuthManager } from '@/features/account/AuthManager';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { ownership } from '@/session/ownership';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PagedList } from '@/ui/kit/PagedList';
import { SearchField } from '@/ui/kit/SearchField';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { choices } from '../choices';
import { GenreFilter } from './GenreFilter';
import { belongsTo } from './genresOf';
import { leavePicks, leavePicksInSetUp } from './leavePicks';
import { Countdown, FreeHeadline, PickHeadline } from './PickHeadline';
import { PickTile } from './PickTile';
import { sendPick, retryFailedPicks } from './sendPick';
import { unlockForToday, unlockInSetUp } from './unlock';
import { usePickFeed } from './usePickFeed';

const TILE = 160;
const GAP = 16;

type Screen = ScreenProps<'RecSelection'>;

/** The tag that the current picks are for, if any. */
let pickedFor: string | undefined;

/** A grid of titles. The user unlocks the category by picking some that they like. */
export function RecSelection({ navigation, route }: Screen) {
  const params = route.params ?? {};
  const { category = 'TV & Movies', origin = 'Onboarding', ignoreMinRequirement = false, tag } = params;
  const { Colors, TextStyles } = useTheme().Theme;
  const [text, setText] = useState('');
  const [genre, setGenre] = useState<string | null>(null);
  const [wasUnlocked] = useState(() => ownership.getUnlockedCategories().includes(category));
  const [isUnlocking, setUnlocking] = useState(false);
  const { feed, notice, search, keep, isSearch } = usePickFeed({ ...params, category, origin });
  const newest = useNewestOnly();
  // Render an empty screen first, so that it opens without delay.
  const isThere = useDeferredValue(true, false);

  useBack(() => {
    track('Back Button on Rec Selection Variant A', { origin, hasSearch: !!text });
    AuthManager.refreshCurrentUser();
    closeSelf({ navigation, route });
  });
  useEffect(() => {
    choices.setCurrentCategory(category);
    // A list will be created from these picks, so it must not include those for another list.
    const isOther = pickedFor !== tag;
    pickedFor = tag;
    if (tag && isOther) void choices.restored.then(() => choices.resetItems(category));
    track('Recommendation Selection Screen Variant A Loaded', { origin, Category: category });
    const picksRequired = choices.getMinForCategory(category);
    onboardingEvents.onboardingCategoryPickItemsRequired({ category, picksRequired });
  }, [origin, category, tag]);

  const press = useStable((item: Item) => {
    const isPicked = !choices.isItemSelected(item);
    if (isPicked) choices.addSelection(item);
    else choices.removeSelection(item);
    if (isSearch) keep(item, isPicked);
    // Report and send the pick in separate frames, so that the next tap isn't delayed on slow phones.
    afterFrame(() =>
      itemEvents[isPicked ? 'recommendedItem' : 'unrecommendedItem']({ item, origin, addTipContext: false }),
    );
    afterFrame(() => sendPick(item));
  });
  const row = useCallback((item: Item) => <PickTile item={item} onPress={press} />, [press]);

  const next = usePressGuard(() => {
    track('Onboarding Recommend - Next Touched', { origin });
    retryFailedPicks();
    setUnlocking(true);
    // Isn't called if the user has left the screen in the meantime.
    const leave = newest((error?: Failure | null, isNew?: boolean | null) => {
      setUnlocking(false);
      if (error) return KVLogger.errorAlert('Oops!', 'There was an error. Please try again later.', next);
      if (params.isOnboarding) void leavePicksInSetUp({ navigation, route }, !!isNew);
      else leavePicks({ navigation, route }, !!isNew);
    });
    if (params.isOnboarding) unlockInSetUp(category, leave);
    else unlockForToday(category, wasUnlocked, origin, leave);
  });

  // Once the headline has scrolled out of view, the countdown floats over the grid.
  const headlineEnd = useRef(Infinity);
  const [isHeadlineAway, setHeadlineAway] = useState(false);
  const measure = useStable(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    headlineEnd.current = layout.y + layout.height;
  });
  const follow = useStable(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setHeadlineAway(nativeEvent.contentOffset.y > headlineEnd.current),
  );

  const action = params.origin === 'Onboarding' ? 'Next' : 'Done';
  const shown = genre ? { ...feed, rows: feed.rows.filter(belongsTo(genre)) } : feed;
  const header = (
    <View style={styles.top}>
      {ignoreMinRequirement ? (
        <FreeHeadline />
      ) : (
        <PickHeadline category={category} action={action} isAway={isHeadlineAway} onLayout={measure} />
      )}
      {params.showGenres ? (
        <GenreFilter
          category={category}
          active={genre}
          onPress={(name) => {
            if (name !== genre) track('Genre Pill Tapped', { origin, location: 'Onboarding', genre: name });
            setGenre(name === genre ? null : name);
          }}
        />
      ) : null}
      <SearchField
        value={text}
        placeholder={`Search ${category}`}
        autoCorrect={false}
        onChangeText={(typed) => {
          setText(typed);
          if (!typed) search('');
        }}
        onSearch={search}
      />
      {notice ? (
        <Text role="status" style={TextStyles.h6}>
          {notice}
        </Text>
      ) : null}
    </View>
  );

  return (
    <>
      <NextAction {...{ category, word: action, isFree: ignoreMinRequirement, isUnlocking, onPress: next }} />
      {isThere ? (
        <PagedList
          label={category}
          feed={shown}
          row={row}
          header={header}
          columns={3}
          gap={GAP}
          placeholder={TILE}
          empty="There is nothing to pick here right now. Search for a title that you like."
          fixed
          keyboardDismissMode="on-drag"
          onScroll={follow}
          scrollEventThrottle={64}
          style={{ backgroundColor: Colors.WHITE }}
          contentContainerStyle={styles.page}
        />
      ) : null}
      {ignoreMinRequirement ? null : (
        <Countdown category={category} isShown={isHeadlineAway} style={styles.countdown} />
      )}
    </>
  );
}

interface NextProps {
  category: string;
  word: string;
  isFree: boolean;
  isUnlocking: boolean;
  onPress: () => void;
}

/** The header's button. A separate component, so that a pick doesn't re-render the whole page. */
const NextAction = observer(function NextAction({ category, word, isFree, isUnlocking, onPress }: NextProps) {
  const missing = isFree ? 0 : choices.getMissingForCategory(category);
  useHeaderOptions(
    useMemo(() => {
      const reason = `Pick ${missing} more ${missing === 1 ? 'title' : 'titles'} first.`;
      const action = NavigationHeaders.mainAction(word, missing ? null : onPress, reason);
      return { ...headerFor(category), ...(isUnlocking ? NavigationHeaders.rightLoader() : action) };
    }, [word, category, missing, isUnlocking, onPress]),
  );
  return null;
});

const headerFor = (category = '') => NavigationHeaders.shadowHeader(`Personalize ${category}`);

export default Object.assign(RecSelection, {
  navigationOptions: ({ route }: Pick<Screen, 'route'>) => headerFor(route.params?.category),
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 60 },
  top: { paddingVertical: 20, gap: 24 },
  countdown: { top: 12, alignSelf: 'center' },
});

import { NavigationContext } from '@react-navigation/native';
import { Fragment, useContext, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { ActiveFindService } from '@/api/ActiveFindService';
import { Constants } from '@/core/Constants';
import type { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { AutocompleteResult } from '@/core/events';
import { useNewestOnly } from '@/core/newestOnly';
import { useStable } from '@/core/useStable';
import { useBack } from '@/nav/useBack';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { KeepFocus } from '@/platform/KeepFocus';
import { Loader } from '@/ui/kit/Loader';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { useSuggestionKeys } from '@/ui/kit/useSuggestionKeys';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  category: string;
  // Events that connect the dropdown to its search box. Get the first three names from `typeaheadEvents`.
  onValueChangeEvent: `${typeof EVENTS.AUTOCOMPLETE_VALUE_ON_CHANGE}_${string}`;
  hideEvent: `${typeof EVENTS.HIDE_AUTOCOMPLETE_MODAL}_${string}`;
  onResultSelectedEvent: `${typeof EVENTS.AUTOCOMPLETE_RESULT_SELECTED}_${string}`;
  showResultsEvent?: `${typeof EVENTS.SHOW_AUTOCOMPLETE_RESULTS}_${string}`;
  width?: number;
  style?: StyleProp<ViewStyle>;
}

const DEBOUNCE_MS = 400;
const MIN_LENGTH = 3;
const MAX_HEIGHT = 280;

export function AutocompleteDropdown(props: Props) {
  const { category, onValueChangeEvent, hideEvent, onResultSelectedEvent, showResultsEvent, style } = props;
  const { Colors, ShadowStyles, TextStyles } = useTheme().Theme;
  const window = useWindowDimensions();
  const [isVisible, setVisible] = useState(false);
  const [isBusy, setBusy] = useState(false);
  const [results, setResults] = useState<AutocompleteResult[]>([]);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const newest = useNewestOnly();
  const page = useContext(NavigationContext);

  const choose = (autocompleteItem: AutocompleteResult) => {
    setVisible(false);
    ignoreSecondTap();
    EventEmitterManager.emit(null, onResultSelectedEvent, { result: autocompleteItem.title, autocompleteItem });
  };

  const keyboard = useKeyboardHeight();
  const list = useRef<View>(null);
  const [top, setTop] = useState(0);

  const isOpen = isVisible && results.length > 0;
  const { reached, restart } = useSuggestionKeys({ results: isOpen ? results : [], choose });
  useBack(() => setVisible(false), isOpen);

  const lookUp = useStable((text: string) => {
    setVisible(!!text);
    const callback = newest<[error: unknown, found?: AutocompleteResult[] | null]>((error, found) => {
      const list = (!error && Array.isArray(found) ? found : []).filter((one) => typeof one?.title === 'string');
      setResults(list);
      restart();
      setBusy(false);
      if (showResultsEvent) EventEmitterManager.emit(null, showResultsEvent, { results: error ? undefined : list });
    });
    if (text.trim().length < MIN_LENGTH) {
      setBusy(false);
      return setResults([]);
    }
    setBusy(true);
    ActiveFindService.getAutocompleteSuggestions(category, text, callback);
  });

  const hasTitles = category !== 'People';
  useEffect(() => {
    if (!hasTitles) return undefined;
    const subscriptions = [
      EventEmitterManager.addListener(null, onValueChangeEvent, ([{ searchValue }]) => {
        clearTimeout(timer.current);
        // Ignore events from a screen on top of this one, which may use the same event names.
        if (page?.isFocused() === false) return;
        // The text has changed, so Return must search for it instead of selecting the highlighted suggestion.
        restart();
        timer.current = setTimeout(() => lookUp(searchValue), DEBOUNCE_MS);
      }),
      EventEmitterManager.addListener(null, hideEvent, () => {
        clearTimeout(timer.current);
        setVisible(false);
      }),
    ];
    return () => {
      clearTimeout(timer.current);
      // On phones, the search box loses focus too late for `hideEvent` to arrive.
      setVisible(false);
      subscriptions.forEach((subscription) => subscription.remove());
    };
  }, [hasTitles, onValueChangeEvent, hideEvent, page, lookUp, restart]);

  if (!isOpen) return null;
  // Matches the width of the search box above, unless the box has a back button.
  const width = props.width ?? Math.min(window.width, 720) - 40;
  return (
    <KeepFocus
      ref={list}
      onLayout={() => list.current?.measureInWindow((_x, y) => setTop(y))}
      style={[
        ShadowStyles.defaultShadow,
        styles.list,
        { width, marginHorizontal: (window.width - width) / 2 },
        { maxHeight: Math.min(MAX_HEIGHT, window.height - keyboard - top) },
        // In dark mode, the border replaces the shadow, which is invisible there.
        { backgroundColor: Colors.WHITE, borderColor: Colors.BLACK_15 },
        style,
      ]}
    >
      <ScrollView role="list" aria-label="Titles" aria-busy={isBusy} keyboardShouldPersistTaps="always">
        {isBusy ? (
          <Loader size="small" wrapperStyle={styles.loader} />
        ) : (
          results.map((result, at) => (
            <Fragment key={`${result.title} ${at}`}>
              {at ? <Separator /> : null}
              <TouchableButton
                activeOpacity={0.7}
                aria-current={at === reached}
                style={[styles.row, at === reached && { backgroundColor: Colors.EEEEEE }]}
                onPress={() => choose(result)}
              >
                <Text allowFontScaling={false} numberOfLines={1} style={TextStyles.regular}>
                  {result.title}
                  {/* Add the category if several results have the same title, such as a book and its film. */}
                  {results.some((other) => other !== result && other.title === result.title) ? (
                    <Text style={{ color: Colors.BLACK_50 }}>
                      {'  '}
                      {Constants.TRUE_SINGULAR_CATEGORY[result.categories?.[0] ?? '']}
                    </Text>
                  ) : null}
                </Text>
              </TouchableButton>
            </Fragment>
          ))
        )}
      </ScrollView>
    </KeepFocus>
  );
}

const styles = StyleSheet.create({
  list: { position: 'absolute', borderWidth: 1, elevation: 16, zIndex: 16 },
  loader: { flex: 0, height: 50 },
  row: { height: 50, paddingHorizontal: 10, justifyContent: 'center' },
});

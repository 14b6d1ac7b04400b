import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';

/** Returns the names of the events that connect a search box to its `AutocompleteDropdown`. */
export const typeaheadEvents = <Screen extends string>(screen: Screen) =>
  ({
    onValueChangeEvent: `${EVENTS.AUTOCOMPLETE_VALUE_ON_CHANGE}_${screen}`,
    hideEvent: `${EVENTS.HIDE_AUTOCOMPLETE_MODAL}_${screen}`,
    onResultSelectedEvent: `${EVENTS.AUTOCOMPLETE_RESULT_SELECTED}_${screen}`,
  }) as const;

/**
 * Connects a search box to its type-ahead. Call `offer` when the text changes, and `hide` to close the suggestions.
 * `onChoose` receives the selected title and its categories.
 */
export function useTypeahead(screen: string, onChoose: (title: string, categories?: string[]) => void) {
  const page = useContext(NavigationContext);
  const { onValueChangeEvent, hideEvent, onResultSelectedEvent } = typeaheadEvents(screen);
  const choose = useStable(onChoose);
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(
      null,
      onResultSelectedEvent,
      ([{ result, autocompleteItem }]) => {
        // Ignore events from a screen on top of this one, which may use the same event names.
        if (page?.isFocused() !== false) choose(result, autocompleteItem?.categories);
      },
    );
    return () => subscription.remove();
  }, [onResultSelectedEvent, page, choose]);

  const hide = () => EventEmitterManager.emit(null, hideEvent);
  return {
    hide,
    offer: (searchValue: string) =>
      searchValue ? EventEmitterManager.emit(null, onValueChangeEvent, { searchValue }) : hide(),
  };
}

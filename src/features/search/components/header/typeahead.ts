import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';

/** The names by which the search box of a screen and the titles suggested under it talk. */
export const typeaheadEvents = <Screen extends string>(screen: Screen) =>
  ({
    onValueChangeEvent: `${EVENTS.AUTOCOMPLETE_VALUE_ON_CHANGE}_${screen}`,
    hideEvent: `${EVENTS.HIDE_AUTOCOMPLETE_MODAL}_${screen}`,
    onResultSelectedEvent: `${EVENTS.AUTOCOMPLETE_RESULT_SELECTED}_${screen}`,
  }) as const;

/** A search box's side of it: tells what is typed, and hears which title was chosen, with its categories. */
export function useTypeahead(screen: string, onChoose: (title: string, categories?: string[]) => void) {
  const page = useContext(NavigationContext);
  const { onValueChangeEvent, hideEvent, onResultSelectedEvent } = typeaheadEvents(screen);
  const choose = useStable(onChoose);
  useEffect(() => {
    const subscription = EventEmitterManager.addListener(
      null,
      onResultSelectedEvent,
      ([{ result, autocompleteItem }]) => {
        // A screen that lies over this one may have a box of the same kind.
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

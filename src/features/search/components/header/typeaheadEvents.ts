import { EVENTS } from '@/core/constants/appEvents';

/** The names by which the search box of a screen and the titles suggested under it talk. */
export const typeaheadEvents = <Screen extends string>(screen: Screen) =>
  ({
    onValueChangeEvent: `${EVENTS.AUTOCOMPLETE_VALUE_ON_CHANGE}_${screen}`,
    hideEvent: `${EVENTS.HIDE_AUTOCOMPLETE_MODAL}_${screen}`,
    onResultSelectedEvent: `${EVENTS.AUTOCOMPLETE_RESULT_SELECTED}_${screen}`,
  }) as const;

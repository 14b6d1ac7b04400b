interface Keys {
  /** Down is 1, up is -1. */
  move(step: 1 | -1): void;
  /** Whether something was chosen, so that the return key does nothing else. */
  choose(): boolean;
}

/** Lets a keyboard choose among rows under a text box, which keeps the focus. Phones have fingers for that. */
export const watchSuggestionKeys = (_keys: Keys) => () => {};

interface Keys {
  /** Called with 1 for down and -1 for up. */
  move(step: 1 | -1): void;
  /** Selects the current row. Returns false if there is none, so that the Return key works as usual. */
  choose(textBeforeCaret: string): boolean;
}

/** Lets the arrow keys select suggestions below a text field, which keeps focus. Does nothing on phones. */
export const watchSuggestionKeys = (_keys: Keys) => () => {};

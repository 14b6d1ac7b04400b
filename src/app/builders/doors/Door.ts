/** A sample call to a module in `src/platform/`. */
export interface Door {
  /** The label of the sample, usually the name of the exported constant. */
  name: string;
  /**
   * Whether the call asks the user something or leaves the page. If so, it runs only when the user presses its button.
   */
  asks?: boolean;
  call(): unknown;
}

/** Returns a message if a value was read back unchanged. Rejects otherwise. */
export const sameAs = <T>(given: T, back: T) =>
  given === back ? `gives back “${String(back)}”` : Promise.reject(back);

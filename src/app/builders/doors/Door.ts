/** A sample call to a module in `src/platform/`. */
export interface Door {
  /** The label of the sample, usually the name of the exported constant. */
  name: string;
  /**
   * Whether the call runs only when the user presses its button, for example because it opens a dialog. Other calls run
   * when the page opens.
   */
  asks?: boolean;
  call(): unknown;
}

/** Returns a message if a value was read back unchanged. Rejects otherwise. */
export const sameAs = <T>(given: T, back: T) =>
  given === back ? `gives back “${String(back)}”` : Promise.reject(back);

/** A sample call to a module in `src/platform/`. */
export interface Door {
  /** The label of the sample, usually the name of the exported constant. */
  name: string;
  /** Runs the call only when pressed, because it asks the user something or leaves the page. */
  asks?: boolean;
  call(): unknown;
}

/** Returns a message if a value was read back unchanged. Rejects otherwise. */
export const sameAs = <T>(given: T, back: T) =>
  given === back ? `gives back “${String(back)}”` : Promise.reject(back);

/** A sample call of a module in `src/platform/`. */
export interface Door {
  /** The name of the exported constant. */
  name: string;
  /** Runs only when pressed, because it asks the user something or leaves the page. */
  asks?: boolean;
  call(): unknown;
}

/** Whether a value can be stored and read back. */
export const sameAs = <T>(given: T, back: T) =>
  given === back ? `gives back “${String(back)}”` : Promise.reject(back);

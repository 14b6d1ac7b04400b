/** One interface of `src/platform/`, tried out. */
export interface Door {
  /** The constant that the interface exports. */
  name: string;
  /** Waits for a press: it asks the user something, or leaves the page. */
  asks?: boolean;
  /** Gives what came back. */
  call(): unknown;
}

/** Whether something comes back as it went in. */
export const sameAs = <T>(given: T, back: T) =>
  given === back ? `gives back “${String(back)}”` : Promise.reject(back);

/** Asks for the app's own option sheet. */
export class ActionSheetEvent {
  constructor(
    /** The buttons from top to bottom, the one that cancels included. */
    readonly options: string[],
    readonly cancelButtonIndex: number,
    readonly callback: (index: number) => void,
    readonly destructiveButtonIndex?: number,
  ) {}
}

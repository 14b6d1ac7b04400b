/** Opens the app's own action sheet. */
export class ActionSheetEvent {
  constructor(
    /** Button titles from top to bottom, including the cancel button. */
    readonly options: string[],
    readonly cancelButtonIndex: number,
    readonly callback: (index: number) => void,
    readonly destructiveButtonIndex?: number,
  ) {}
}

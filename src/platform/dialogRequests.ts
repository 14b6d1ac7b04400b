import { useSyncExternalStore } from 'react';
import type { AlertOptions } from './dialogs';

export interface DialogButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?(): void;
}

export interface SheetOptions {
  title?: string;
  message?: string;
  options: string[];
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number;
}

/** What the host component has to show. `closable` is how Escape and Back answer it; without it they do nothing. */
export interface DialogRequest {
  /** Tells the drawing apart from that of the dialog before, so that a press never reaches the next one. */
  key: number;
  kind: 'alert' | 'sheet';
  title?: string;
  message?: string;
  buttons: DialogButton[];
  closable?(): void;
  /** Stays open when its user signs out. */
  isLasting?: boolean;
}

/**
 * Wraps what a dialog's buttons do. Set at start-up: a phone's own dialogs stay open when their user signs out, and must
 * not act for the next one.
 */
export const dialogAnswers = {
  bind: <Args extends unknown[]>(answer: (...args: Args) => void): ((...args: Args) => void) => answer,
};

/** The buttons of an alert; one that was given none has "OK". */
export const buttonsOf = (given: DialogButton[] = []): DialogButton[] =>
  given.length
    ? given.map(({ onPress, ...button }) => ({ ...button, ...(onPress && { onPress: dialogAnswers.bind(onPress) }) }))
    : [{ text: 'OK' }];

/** What Back, Escape or a tap beside an alert does: as its cancel button, or its only one, so that each question ends. */
export function closeWith(buttons: DialogButton[], { cancelable, onDismiss }: AlertOptions) {
  if (cancelable === false) return undefined;
  const button = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
  if (button) return () => button.onPress?.();
  return cancelable ? dialogAnswers.bind(() => onDismiss?.()) : undefined;
}

let requests: DialogRequest[] = [];
const watchers = new Set<() => void>();

function change(next: DialogRequest[]) {
  requests = next;
  for (const watcher of Array.from(watchers)) watcher();
}

export const isDialogOpen = () => requests.length > 0;

let shown = 0;
export const showDialog = (request: Omit<DialogRequest, 'key'>) => change([...requests, { ...request, key: ++shown }]);

/** Keeps the newest dialog open when its user signs out: it tells why. */
export const keepTopDialog = () =>
  change(requests.map((one, at) => ({ ...one, isLasting: at === requests.length - 1 })));

/** Closes the dialogs of a user who has signed out. */
export const closeDialogs = () => change(requests.filter(({ isLasting }) => isLasting));

/** Shows a list of options where the system has no such sheet. `pick` gets the index of the chosen one. */
export function showSheet(sheet: SheetOptions, pick: (index: number) => void) {
  const { title, message, options, cancelButtonIndex: cancel, destructiveButtonIndex: destructive } = sheet;
  const buttons = options.map((text, index): DialogButton => ({
    text,
    style: index === cancel ? 'cancel' : index === destructive ? 'destructive' : 'default',
    onPress: () => pick(index),
  }));
  showDialog({
    kind: 'sheet',
    title,
    message,
    buttons,
    closable: cancel === undefined ? undefined : () => pick(cancel),
  });
}

/** Closes a dialog with its answer, once: later answers to the same dialog do nothing. */
export function answerDialog(request: DialogRequest, answer?: () => void) {
  if (!requests.includes(request)) return;
  change(requests.filter((other) => other !== request));
  answer?.();
}

const subscribe = (watcher: () => void) => {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
};

/** The newest open dialog, drawn above the others. */
export const useTopDialog = () => useSyncExternalStore(subscribe, () => requests.at(-1));

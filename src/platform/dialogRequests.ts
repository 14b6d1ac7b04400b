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

export interface DialogRequest {
  /**
   * React key. Each dialog mounts its own component, so that a press on one dialog can't trigger a button of the next.
   */
  key: number;
  kind: 'alert' | 'sheet';
  title?: string;
  message?: string;
  buttons: DialogButton[];
  /** Called on Escape, on Back and on a tap outside a sheet. If omitted, these don't close the dialog. */
  closable?(): void;
  /** Whether the dialog stays open after sign-out. */
  isLasting?: boolean;
}

/**
 * Wraps the callbacks of a dialog's buttons. At startup, the app replaces `bind`, so that these callbacks do nothing
 * after sign-out: a phone's own dialogs stay open, but must not act for the next user.
 */
export const dialogAnswers = {
  bind: <Args extends unknown[]>(answer: (...args: Args) => void): ((...args: Args) => void) => answer,
};

export const buttonsOf = (given: DialogButton[] = []): DialogButton[] =>
  given.length
    ? given.map(({ onPress, ...button }) => ({ ...button, ...(onPress && { onPress: dialogAnswers.bind(onPress) }) }))
    : [{ text: 'OK' }];

/**
 * Returns the handler for Back, Escape and taps outside the alert. It does the same as the cancel button, or as the
 * only button if there is just one. Without such a button, it calls `onDismiss` if the alert is `cancelable`. Returns
 * undefined if the alert must be answered.
 */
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

/** The phone's own alerts and option sheets that are open. */
const systemDialogs = new Set<object>();

/** Call this when an alert or option sheet of the phone opens, and the returned function when it closes. */
export function holdSystemDialog() {
  const one = {};
  systemDialogs.add(one);
  return () => void systemDialogs.delete(one);
}

export const isDialogOpen = () => requests.length > 0 || systemDialogs.size > 0;
export const topDialog = () => requests.at(-1);

let shown = 0;
export const showDialog = (request: Omit<DialogRequest, 'key'>) => change([...requests, { ...request, key: ++shown }]);

/** Keeps the top dialog open after sign-out, because it explains why the user was signed out. */
export const keepTopDialog = () =>
  change(requests.map((one, at) => ({ ...one, isLasting: at === requests.length - 1 })));

export const closeDialogs = () => change(requests.filter(({ isLasting }) => isLasting));

/** Shows a list of options on systems without an option sheet. Calls `pick` with the selected index. */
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

/** Closes a dialog and calls `answer`. Later calls for the same dialog do nothing. */
export function answerDialog(request: DialogRequest, answer?: () => void) {
  if (!requests.includes(request)) return;
  change(requests.filter((other) => other !== request));
  answer?.();
}

const subscribe = (watcher: () => void) => {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
};

export const useTopDialog = () => useSyncExternalStore(subscribe, topDialog);

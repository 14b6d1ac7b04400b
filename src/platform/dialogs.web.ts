import { clipboard } from './clipboard';
import { buttonsOf, closeWith, dialogAnswers, showDialog, showSheet, type DialogButton } from './dialogRequests';
import type { AlertOptions, Dialogs } from './dialogs';
import { startGrace } from './doubleTaps';
import { record } from './probe';

function alert(title: string, message?: string, given?: DialogButton[], options: AlertOptions = {}) {
  const buttons = buttonsOf(given);
  record('dialogs', 'alert', title, message);
  // An alert without a choice often reports a failed request, while the user is already doing something else.
  if (buttons.length === 1) startGrace();
  showDialog({ kind: 'alert', title, message, buttons, closable: closeWith(buttons, options) });
}

export const dialogs: Dialogs = {
  alert,
  actionSheet: (sheet, pick) => showSheet(sheet, dialogAnswers.bind(pick)),
  closeActionSheet() {}, // Does nothing, because only iOS uses the system's sheet.
  async share({ message, url, subject }, onCopied) {
    record('dialogs', 'share', { message, url, subject });
    if (navigator.share) {
      try {
        await navigator.share({ text: message, url, title: subject });
        return true;
      } catch (error) {
        if ((error as Error).name === 'AbortError') return false; // The user closed the sheet.
      }
    }
    const text = url && !message.includes(url) ? `${message} ${url}` : message;
    if (!(await clipboard.copy(text))) throw new Error('This browser can neither share nor copy.');
    onCopied?.();
    return true;
  },
};

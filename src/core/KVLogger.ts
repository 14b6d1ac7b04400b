import { crashes } from '@/platform/analytics';
import { dialogs } from '@/platform/dialogs';
import { track } from './analytics';
import { maskSecrets } from './maskSecrets';
import { isError } from './messageOf';

/** `JSON.stringify` would omit an error's name and message. */
const readable = (value: unknown) => (isError(value) ? `${value.name}: ${value.message}` : value);

export const KVLogger = {
  isError,

  /** Reports an error or a failed request, with secrets masked. Never throws. */
  logError(value: unknown): void {
    if (!value) return;
    try {
      const safe = maskSecrets(value);
      const inner = (safe as { error?: unknown }).error;
      const error = isError(safe) ? safe : isError(inner) ? inner : null;
      if (error) crashes.record(error);
      const props = safe instanceof Error || typeof safe !== 'object' ? { error: safe } : (safe as object);
      track(
        'Tech Exception',
        Object.fromEntries(Object.entries(props).map(([name, field]) => [name, readable(field)])),
      );
    } catch {
      // The logger itself has failed, so there is nowhere to report the error.
    }
  },

  errorAlert(title?: string | null, message?: string | null, retry?: (() => void) | null, ok?: (() => void) | null) {
    if (!title || !message) return;
    const buttons = [{ text: 'OK', onPress: ok ?? undefined }];
    if (retry) buttons.unshift({ text: 'Retry', onPress: retry });
    dialogs.alert(title, message, buttons, { cancelable: false });
  },
};

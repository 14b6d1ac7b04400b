import { crashes } from '@/platform/analytics';
import { dialogs } from '@/platform/dialogs';
import { track } from './analytics';
import { maskSecrets } from './maskSecrets';
import { isError } from './messageOf';

/** An error's fields are lost when it is sent as JSON, so its name and message go as a text. */
const readable = (value: unknown) => (isError(value) ? `${value.name}: ${value.message}` : value);

/** The one place where the app reports failures, and its standard alert for them. */
export const KVLogger = {
  isError,

  /** Records a failure: an error, or what the request path knows of one. Secrets are masked. Never throws. */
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
      // A failure to report a failure has nowhere to go.
    }
  },

  /** Shows an alert with "OK", and "Retry" when there is something to try again. */
  errorAlert(title?: string | null, message?: string | null, retry?: (() => void) | null, ok?: (() => void) | null) {
    if (!title || !message) return;
    const buttons = [{ text: 'OK', onPress: ok ?? undefined }];
    if (retry) buttons.unshift({ text: 'Retry', onPress: retry });
    dialogs.alert(title, message, buttons, { cancelable: false });
  },
};

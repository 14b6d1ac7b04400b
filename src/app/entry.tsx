import { registerRoot } from '@/platform/registerRoot';
import { shell } from '@/platform/shell';
import { finishSignIn } from '@/platform/signInReturn';
import { AppContextWrapper } from './AppContextWrapper';
import { NotificationManager } from './push/NotificationManager';

// A window that only brings back the answer of a sign-in elsewhere starts no second app.
if (!finishSignIn()) {
  registerRoot(shell.wrapRoot(AppContextWrapper));
  NotificationManager.initialize();
}

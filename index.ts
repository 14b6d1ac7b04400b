import { finishSignIn } from './src/platform/signInReturn';

// The window of a sign-in elsewhere hands its answer over and closes; the app need not start there.
if (!finishSignIn()) require('./src/app/entry');

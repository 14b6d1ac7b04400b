import { finishSignIn } from './src/platform/signInReturn';

// The window of an external sign-in only passes on the response and closes, so don't start the app in it.
if (!finishSignIn()) require('./src/app/entry');

import { keepPages } from './keepPages';
import { closeAll, closePages } from './open';

jest.setTimeout(90_000);

// Retries once, because a browser on a busy machine can time out. The first failure is still printed.
jest.retryTimes(1, { logErrorsBeforeRetry: true });

Object.assign(globalThis, { keepPages }); // `environment.js` calls it when a test fails

// Registered here because a journey opens the app inside a test, where hooks can't be added.
afterEach(() => closePages());
afterAll(() => closeAll());

import { keepPages } from './keepPages';
import { closeAll, closePages } from './open';

jest.setTimeout(90_000);

// A browser on a busy machine can miss a beat; what fails twice is a fault. The first failure is printed all the same.
jest.retryTimes(1, { logErrorsBeforeRetry: true });

Object.assign(globalThis, { keepPages }); // for `environment.js`

// Registered here, not where a journey first opens the app: that happens inside a test.
afterEach(() => closePages());
afterAll(() => closeAll());

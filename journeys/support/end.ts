import { closeAll, closePages } from './open';

jest.setTimeout(90_000);

// Registered here, not where a journey first opens the app: that happens inside a test.
afterEach(() => closePages());
afterAll(() => closeAll());

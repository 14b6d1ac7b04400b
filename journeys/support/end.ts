import { closeAll } from './open';

// Registered here, not where a journey first opens the app: that happens inside a test.
afterAll(() => closeAll());

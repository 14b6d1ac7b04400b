import type { RootStore } from './RootStore';

/** How plain code reaches the stores without importing them. Filled when the root store is made. */
export const rootStore: { current: RootStore | null } = { current: null };

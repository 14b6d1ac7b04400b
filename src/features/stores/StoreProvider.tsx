import type { ReactNode } from 'react';
import { globalRootStore } from './RootStore';
import { StoreContext } from './StoreContext';

export const StoreProvider = ({ children }: { children: ReactNode }) => (
  <StoreContext.Provider value={globalRootStore}>{children}</StoreContext.Provider>
);

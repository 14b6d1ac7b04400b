import { createContext, useContext } from 'react';
import type { RootStore } from './RootStore';

/** Outside the provider, all stores are undefined. */
export const StoreContext = createContext({} as RootStore);

export const useStores = () => useContext(StoreContext);

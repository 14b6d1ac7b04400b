import { createContext, useContext } from 'react';
import type { RootStore } from './RootStore';

/** An empty record outside the provider. */
export const StoreContext = createContext({} as RootStore);

/** Returns all stores. */
export const useStores = () => useContext(StoreContext);

import { createContext, useContext } from 'react';
import type { RootStore } from './RootStore';

/** An empty record outside the provider. */
export const StoreContext = createContext({} as RootStore);

/** Every store; a component takes those that it needs. */
export const useStores = () => useContext(StoreContext);

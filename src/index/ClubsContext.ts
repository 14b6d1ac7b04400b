import { createContext } from 'react';
import { globalRootStore } from '@/features/stores/RootStore';
import { membership } from '@/session/membership';

/** For tests and tools: provides the state of groups as a React context. The app's screens read it from the store. */
export const ClubsContext = createContext({ ...membership, clubsState: globalRootStore.clubsState });

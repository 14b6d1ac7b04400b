import { createContext } from 'react';
import { globalRootStore } from '@/features/stores/RootStore';
import { membership } from '@/session/membership';

/** Provides the state of groups as a context. The app's screens use the store. */
export const ClubsContext = createContext({ ...membership, clubsState: globalRootStore.clubsState });

import { createContext } from 'react';
import { globalRootStore } from '@/features/stores/RootStore';
import { membership } from '@/session/membership';

/** What the screens of groups share, for whoever takes it from a context. The app’s own screens read the store. */
export const ClubsContext = createContext({ ...membership, clubsState: globalRootStore.clubsState });

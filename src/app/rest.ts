/**
 * The second of the app's two scripts. Import it only in `fetchRest`: another import would move shared code into the
 * first script.
 */
export { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
export { StoreProvider } from '@/features/stores/StoreProvider';
export { globalRootStore } from '@/features/stores/RootStore';
export { componentOf } from './nav/screen';
export { screenKinds } from './nav/screenKinds';
export { SignedInScreens } from './nav/SignedInScreens';
export * as overlays from './overlays/all';
export { runSilentAction } from './push/silentActions';
export { connectRest } from './start/connectRest';
export { retryLeft, sendLeft } from './start/sendLeft';

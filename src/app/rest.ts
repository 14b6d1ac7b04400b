/** The second of the app's two scripts. Only `fetchRest` imports it: a second way in would move what both share into the first. */
export { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
export { StoreProvider } from '@/features/stores/StoreProvider';
export { globalRootStore } from '@/features/stores/RootStore';
export { componentOf } from './nav/screen';
export { screenKinds } from './nav/screenKinds';
export { SignedInScreens } from './nav/SignedInScreens';
export * as overlays from './overlays/all';
export { runSilentAction } from './push/silentActions';
export { connectRest } from './start/connectRest';
export { sendLeft } from './start/sendLeft';

/**
 * Pull to refresh. Use it as the `refreshControl` of a list, because the list's own `onRefresh` does nothing in
 * browsers.
 */
export { RefreshControl, type RefreshControlProps } from 'react-native';

/** Pull to refresh, for the `refreshControl` of every list: lists' own `onRefresh` does nothing in a browser. */
export { RefreshControl, type RefreshControlProps } from 'react-native';

/** Pull to refresh. Use it as the `refreshControl` of a list, because `onRefresh` does nothing in browsers. */
export { RefreshControl, type RefreshControlProps } from 'react-native';

import { StackActions } from '@react-navigation/native';
import type { ScreenProps } from './params';

/**
 * Closes the calling screen once, wherever it is in the stack. Set `count` to also close the screens right below it.
 * `goBack` and `pop` close the top screen instead, which may be a different one by the time a response arrives.
 */
export function closeSelf({ navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>, count = 1) {
  const state = navigation.getState();
  if (!state?.routes.some(({ key }) => key === route.key)) return;
  navigation.dispatch({ ...StackActions.pop(count), source: route.key, target: state.key });
}

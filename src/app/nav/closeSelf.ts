import { StackActions } from '@react-navigation/native';
import type { ScreenProps } from './params';

/**
 * Closes the calling screen and no other, once, wherever it lies in the stack.
 * `goBack` and `pop` close whatever is on top, which may be another screen by the time an answer comes.
 */
export function closeSelf({ navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>) {
  const state = navigation.getState();
  if (!state?.routes.some(({ key }) => key === route.key)) return;
  navigation.dispatch({ ...StackActions.pop(1), source: route.key, target: state.key });
}

import { StackActions } from '@react-navigation/native';
import type { ScreenProps } from './params';

/**
 * Closes the calling screen and no other, once, wherever it lies in the stack; with a count, those right below it too.
 * `goBack` and `pop` close whatever is on top, which may be another screen by the time an answer comes.
 */
export function closeSelf({ navigation, route }: Pick<ScreenProps, 'navigation' | 'route'>, count = 1) {
  const state = navigation.getState();
  if (!state?.routes.some(({ key }) => key === route.key)) return;
  navigation.dispatch({ ...StackActions.pop(count), source: route.key, target: state.key });
}

import { Platform, type PressableProps } from 'react-native';

/**
 * The key that presses a control, by its role. React Native Web supports the space bar only for buttons, and Enter on
 * links only if they have an `href`.
 */
const KEYS: Partial<Record<NonNullable<PressableProps['role']>, string>> = {
  link: 'Enter',
  checkbox: ' ',
  radio: ' ',
  switch: ' ',
  tab: ' ',
};

/** Returns `role`, or the one that iPhones need instead: VoiceOver would read tabs like plain text. */
export const spokenRole = (role: PressableProps['role']) => (Platform.OS === 'ios' && role === 'tab' ? 'button' : role);

/** Makes a control respond to the keyboard like a native element of the same role. */
export function pressKeys({ role, disabled, onPress }: Pick<PressableProps, 'role' | 'disabled' | 'onPress'>) {
  const key = role && KEYS[role];
  if (Platform.OS !== 'web' || !key || disabled) return null;
  const onKeyDownCapture = (event: KeyboardEvent) => {
    if (event.key !== key) return;
    if (key === ' ') event.preventDefault(); // otherwise the page scrolls
    if (!event.repeat) onPress?.(event as never);
  };
  return { onKeyDownCapture };
}

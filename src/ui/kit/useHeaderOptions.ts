import { NavigationContext, useTheme } from '@react-navigation/native';
import { useContext, useLayoutEffect } from 'react';
import { applyOverrides, type HeaderOptions } from './header/applyOverrides';

/**
 * Sets the header of the calling screen, in the navigator's current colors. Memoize `options`, or the header is updated
 * on every render.
 */
export function useHeaderOptions(options: HeaderOptions | (() => HeaderOptions)) {
  const navigation = useContext(NavigationContext);
  const theme = useTheme();

  useLayoutEffect(() => {
    navigation?.setOptions(applyOverrides(typeof options === 'function' ? options() : options, theme));
  }, [navigation, options, theme]);
}

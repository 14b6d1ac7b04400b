import { NavigationContext, useTheme } from '@react-navigation/native';
import { useContext, useLayoutEffect } from 'react';
import { applyOverrides, type HeaderOptions } from './header/applyOverrides';

/**
 * Sets the header of the screen that calls this, in the navigator's present colours.
 * Keep the record or the function between drawings, or the header is set at each of them.
 */
export function useHeaderOptions(options: HeaderOptions | (() => HeaderOptions)) {
  const navigation = useContext(NavigationContext);
  const theme = useTheme();

  useLayoutEffect(() => {
    navigation?.setOptions(applyOverrides(typeof options === 'function' ? options() : options, theme));
  }, [navigation, options, theme]);
}

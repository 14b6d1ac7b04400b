import { type ComponentType, type Ref } from 'react';
import { type Themed, useTheme } from '@/ui/theme/useTheme';

type Statics = { defaultProps?: object; displayName?: string; name?: string };

/** Passes the current theme to a class component as the prop `Theme`. Function components call `useTheme`. */
export function withTheme<P extends Partial<Themed>>(Component: ComponentType<P>) {
  const { defaultProps, displayName, name } = Component as Statics;

  function WithTheme(props: Omit<P, 'Theme'> & { ref?: Ref<unknown> }) {
    // React ignores `defaultProps` of function components, so they are merged here.
    const all = { ...defaultProps, ...props, Theme: useTheme().Theme } as unknown as P;
    return <Component {...all} />;
  }

  return Object.assign(WithTheme, staticsOf(Component), {
    ...(defaultProps && { defaultProps: { ...defaultProps } }),
    displayName: `withTheme(${name || displayName || ''})`,
  });
}

/** Returns a component's static members, except those that React or JavaScript defines. */
function staticsOf(Component: object) {
  const skipped = ['length', 'name', 'prototype', 'arguments', 'caller', 'contextType', 'getDerivedStateFromProps'];
  const own = Object.getOwnPropertyNames(Component).filter((key) => !skipped.includes(key) && !key.startsWith('$$'));
  return Object.fromEntries(own.map((key) => [key, Reflect.get(Component, key)])) as object;
}

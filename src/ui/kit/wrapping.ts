import type { ComponentType } from 'react';

type Statics = { defaultProps?: object; displayName?: string; name?: string };

const LANGUAGE_AND_REACT = ['length', 'name', 'prototype', 'arguments', 'caller', 'contextType', 'displayName'];

/**
 * Returns a component's own static members, such as its navigation options, but not those that JavaScript or React
 * defines.
 */
function staticsOf(component: object) {
  const own = Object.getOwnPropertyNames(component).filter(
    (key) => !LANGUAGE_AND_REACT.includes(key) && !key.startsWith('getDerived') && !key.startsWith('$$'),
  );
  return Object.fromEntries(own.map((key) => [key, Reflect.get(component, key)])) as object;
}

/** Copies a component's static members to its wrapper and names the wrapper after it. */
export function dressAs<W extends object>(wrapper: W, component: object, prefix: string) {
  const { defaultProps, name, displayName } = component as Statics;
  return Object.assign(wrapper, staticsOf(component), {
    ...(defaultProps && { defaultProps: { ...defaultProps } }),
    displayName: `${prefix}(${name || displayName || ''})`,
  });
}

/** React ignores `defaultProps` of function components, so wrappers must apply them. */
export const defaultsOf = (component: ComponentType<never> | object) => (component as Statics).defaultProps;

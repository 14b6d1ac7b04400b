import type { ComponentType } from 'react';

type Statics = { defaultProps?: object; displayName?: string; name?: string };

const LANGUAGE_AND_REACT = ['length', 'name', 'prototype', 'arguments', 'caller', 'contextType', 'displayName'];

/** A component's own static members (its navigation options, say), without those of the language and of React. */
function staticsOf(component: object) {
  const own = Object.getOwnPropertyNames(component).filter(
    (key) => !LANGUAGE_AND_REACT.includes(key) && !key.startsWith('getDerived') && !key.startsWith('$$'),
  );
  return Object.fromEntries(own.map((key) => [key, Reflect.get(component, key)])) as object;
}

/** Gives a wrapper the wrapped component's static members and a name that tells what it wraps. */
export function dressAs<W extends object>(wrapper: W, component: object, prefix: string) {
  const { defaultProps, name, displayName } = component as Statics;
  return Object.assign(wrapper, staticsOf(component), {
    ...(defaultProps && { defaultProps: { ...defaultProps } }),
    displayName: `${prefix}(${name || displayName || ''})`,
  });
}

/** React reads no default properties of functions, so a wrapper lays them under the caller's. */
export const defaultsOf = (component: ComponentType<never> | object) => (component as Statics).defaultProps;

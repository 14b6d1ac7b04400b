import type { ComponentType, Ref } from 'react';
import type { RootStore } from '@/features/stores/RootStore';
import { useStores } from '@/features/stores/StoreContext';
import { defaultsOf, dressAs } from '@/ui/kit/wrapping';

/** Passes every store to a component as a prop. Stores override props of the same name. */
export function withStores<P extends object>(Component: ComponentType<P>) {
  function WithStores(props: Omit<P, keyof RootStore> & { ref?: Ref<unknown> }) {
    const all = { ...defaultsOf(Component), ...props, ...useStores() } as unknown as P;
    return <Component {...all} />;
  }
  return dressAs(WithStores, Component, 'WithStores');
}

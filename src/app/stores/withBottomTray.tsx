import type { ComponentType, Ref } from 'react';
import { BottomTrayModal } from '@/ui/kit/BottomTrayModal';
import { defaultsOf, dressAs } from './wrapping';

/** Makes a tray of a component: a screen that slides up from the bottom edge. */
export function withBottomTray<P extends object>(innerComponent: ComponentType<P>) {
  const WithTray = (props: P & { ref?: Ref<unknown> }) => (
    <BottomTrayModal {...defaultsOf(innerComponent)} {...props} innerComponent={innerComponent} />
  );
  return dressAs(WithTray, innerComponent, 'WithTray');
}

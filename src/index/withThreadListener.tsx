import { useEffect, type ComponentType } from 'react';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { dressAs } from '@/ui/kit/wrapping';

/** Listens for new messages in a chat thread while the component is mounted, but ignores them. */
export function withThreadListener<P extends { thread: { _id: string } }>(Component: ComponentType<P>) {
  function WithThreadListener(props: P) {
    const { _id } = props.thread;
    useEffect(() => {
      const subscription = EventEmitterManager.addListener(null, `${_id}_chat.newMessage`, () => {});
      return () => subscription.remove();
    }, [_id]);
    return <Component {...props} />;
  }
  return dressAs(WithThreadListener, Component, 'WithThreadListener');
}

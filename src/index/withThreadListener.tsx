import { useEffect, type ComponentType } from 'react';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { dressAs } from '@/ui/kit/wrapping';

/**
 * For tests that check subscriptions: while the component is mounted, it is subscribed to the new messages of a chat
 * thread. The listener does nothing, because the messages don't matter there.
 */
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

import { useEffect, type ComponentType } from 'react';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { dressAs } from '@/ui/kit/wrapping';

/**
 * For tests of event subscriptions: subscribes to the new messages of a chat thread while the component is mounted. The
 * listener does nothing, because these tests only check the subscription itself.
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

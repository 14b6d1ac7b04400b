import { useEffect, useState, type ComponentType } from 'react';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import { KVLogger } from '@/core/KVLogger';

/** An overlay that few starts need: its code comes with the first event, which it then hears as if it had been there. */
export const late = <Event extends EventName>(event: Event, load: () => Promise<ComponentType>) =>
  function Late() {
    const [loaded, setLoaded] = useState<{ Overlay: ComponentType; args: EventArgs<Event> } | null>(null);

    useEffect(() => {
      if (loaded) return void EventEmitterManager.emit(null, event, ...loaded.args);
      let isHere = true;
      const subscription = EventEmitterManager.addListener(null, event, (args) => {
        load()
          .then((Overlay) => isHere && setLoaded({ Overlay, args }))
          .catch(KVLogger.logError);
      });
      return () => {
        isHere = false;
        subscription.remove();
      };
    }, [loaded]);

    return loaded && <loaded.Overlay />;
  };

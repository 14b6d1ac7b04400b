import { useEffect, useState, type ComponentType } from 'react';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { EventArgs, EventName } from '@/core/events';
import { useHasStarted } from '@/session/useHasStarted';
import { rest } from '../fetchRest';
import type * as Overlays from './all';

/** Creates an overlay that is mounted once the app has started. It decides for itself when to appear. */
export const lasting = (name: keyof typeof Overlays) =>
  function Lasting() {
    const hasStarted = useHasStarted();
    const { here } = rest;
    const Overlay = hasStarted && here?.overlays[name];
    return (
      Overlay && (
        <here.StoreProvider>
          <here.ErrorBoundary fallback={null}>
            <Overlay />
          </here.ErrorBoundary>
        </here.StoreProvider>
      )
    );
  };

/** Creates an overlay that is mounted by the first event that opens it, and then receives that event. */
export const late = <Event extends EventName>(event: Event, name: keyof typeof Overlays) =>
  function Late() {
    const [opened, setOpened] = useState<{ Overlay: ComponentType; args: EventArgs<Event> } | null>(null);

    useEffect(() => {
      if (opened) return void EventEmitterManager.emit(null, event, ...opened.args);
      let isHere = true;
      const subscription = EventEmitterManager.addListener(null, event, (args) =>
        rest.use(({ overlays }) => isHere && setOpened({ Overlay: overlays[name], args })),
      );
      return () => {
        isHere = false;
        subscription.remove();
      };
    }, [opened]);

    const { here } = rest;
    return (
      here &&
      opened && (
        <here.StoreProvider>
          {/* After an error, the overlay closes and can be opened again. */}
          <here.ErrorBoundary fallback={null} onFailed={() => setOpened(null)}>
            <opened.Overlay />
          </here.ErrorBoundary>
        </here.StoreProvider>
      )
    );
  };

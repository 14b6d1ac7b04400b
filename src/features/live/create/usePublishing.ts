import { useState } from 'react';
import { liveEvents } from '@/analytics/events/liveEvents';
import { ChatService } from '@/api/ChatService';
import { ClubsService } from '@/api/ClubsService';
import { usePressGuard } from '@/core/pressGuard';
import type { ClubEvent, Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { createScreenCheck } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { events } from '@/records/tables';
import { isCoverOf, type Cover } from './covers';

/** Lets the form close before the event's tray opens. */
const TRAY_DELAY_MS = 1000;

function tellCreated({ club }: NonNullable<ScreenProps<'ClubEventPreview'>['route']['params']>, clubEvent: ClubEvent) {
  const start = new Date(clubEvent.startTime ?? '');
  liveEvents.createdEvent({
    club,
    clubEvent,
    'Scheduled Day': start.toLocaleDateString(),
    'Scheduled Time': start.toLocaleTimeString(),
  });
  // If this fails, the server creates the thread when the first user joins.
  ChatService.createThreadV2({ belongsTo: clubEvent._id, belongsToType: 'clubevent', subject: clubEvent.name });
}

/** Sends the event. On success, closes the form and opens the event's tray. */
export function usePublishing({ navigation, route }: ScreenProps<'ClubEventPreview'>, cover: Cover) {
  const { clubsState } = useStores();
  const params = route.params ?? {};
  const { eventData, changes, club, editing, onEventCreated, onClubEventUpdate, onProgress } = params;
  const [isSending, setSending] = useState(false);

  const send = usePressGuard(() => {
    if (!eventData || !club) return undefined;
    setSending(true);
    onProgress?.('sending');
    const { cardType, image, item } = cover;
    const look = {
      cardType,
      ...(image ? { eventImageUrl: image } : editing && { eventImageUrl: null }),
      shareImageItemInfoId: item?.itemInfoId ?? null,
    };

    return new Promise<void>((free) => {
      const end = (error?: Failure | null, event?: ClubEvent | null) => {
        free();
        setSending(false);
        if (error || !event) {
          onProgress?.('refused');
          const what = editing ? 'editing' : 'creating';
          const message = `We ran into an issue ${what} your event. Please try again later`;
          return overlays.alert('There was an issue!', message, [{ text: 'OK' }], { cancelable: true });
        }
        events.upsert(event);
        clubsState.clearEventState();
        if (editing) onClubEventUpdate?.(event);
        else {
          onEventCreated?.({ event });
          tellCreated(params, event);
        }
        const isSameScreen = createScreenCheck();
        closeSelf({ navigation, route });
        onProgress?.('done');
        const openEvent = () => {
          // If another screen covers the form, closing the form doesn't change the visible screen. Don't interrupt the
          // user there.
          if (isSameScreen()) return;
          const isDue = createScreenCheck();
          const open = () => isDue() && screens.gotoClubEventTray({ event, club, onClubEventUpdate }, isDue);
          setTimeout(open, TRAY_DELAY_MS);
        };
        setTimeout(openEvent); // wait until the form has closed
      };
      if (editing && eventData._id) {
        const edits = { ...changes, ...(!isCoverOf(events.get(eventData._id), cover) && look) };
        ClubsService.editEvent(eventData._id, club._id, edits, end);
      } else ClubsService.createEvent({ ...eventData, ...look }, (error, reply) => end(error, reply?.event));
    });
  });
  return { isSending, publish: useStable(() => send()) };
}

import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { calendarTime } from '@/core/calendarTime';
import { Constants } from '@/core/Constants';
import { Attachment, AttachmentType } from '@/core/models/Attachment';
import type { EventData, Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { personOf } from '@/records/knownPeople';
import { useCanceledEdit, useDraft } from '@/session/useDraft';
import { useAttachedItems } from './useAttachedItems';

const DURATION_HOURS = 3;
/** The user can choose a start that is this long ago, for an event that is just beginning. */
const MAX_LATENESS_MS = 15 * 60_000;

const endOf = (start: Date) => {
  const end = new Date(start);
  end.setHours(end.getHours() + DURATION_HOURS);
  return end;
};

/** Returns the state of the event form. Call it in an `observer`. */
export function useEventForm({ navigation, route }: ScreenProps<'CreateClubEvent' | 'CreateClubEventModal'>) {
  const { club, clubEvent, category: kind, origin, onEventCreated, onClubEventUpdate } = route.params ?? {};
  const { clubsState } = useStores();
  const category = Constants.PLURAL_CATEGORY[kind ?? Constants.SINGULAR_CATEGORY[club?.category ?? ''] ?? ''] ?? 'Misc';
  const subject = clubEvent?._id ?? club?._id;
  const title = useDraft(`event title ${subject}`, clubEvent?.name);
  const details = useDraft(`event description ${subject}`, clubEvent?.description);
  const [name, description] = [title.text, details.text];
  const [date, setDate] = useState(() => {
    if (clubEvent?.startTime) return new Date(clubEvent.startTime);
    return new Date(Math.max(Date.now(), Date.parse(title.date ?? '') || 0));
  });
  const [suggestedDate] = useState(date);
  const attached = useAttachedItems(clubEvent, title.items);
  const [isSending, setSending] = useState(false);
  useCanceledEdit(!!clubEvent, isSending, () => {
    title.discard();
    details.discard();
  });
  const lastCover = useRef<{ image?: string }>(undefined);

  const speakers = clubsState.eventFeaturedSpeakers;
  const [before] = useState(() =>
    clubEvent
      ? (clubEvent.featuredSpeakers ?? []).flatMap((speaker) => personOf(speaker) ?? [])
      : (title.speakers ?? []),
  );
  const { setFeaturedSpeakers } = clubsState;
  // The speakers are shared state and may be left over from another event.
  useLayoutEffect(() => setFeaturedSpeakers(before), [setFeaturedSpeakers, before]);

  const saveDraft = useStable(() => {
    if (clubEvent) return;
    const items = attached.items.filter(({ itemInfoId }) => itemInfoId);
    title.setEvent({ date: date.toISOString(), speakers, items });
  });
  useEffect(saveDraft, [saveDraft, date, speakers, attached.items]);

  const idsOf = (people: typeof speakers) => people.map(({ _id }) => _id).join();
  const infoIdsOf = (items: Item[]) => items.map(({ itemInfoId }) => itemInfoId).join();
  // Compare with the event as it was when the form opened: its record may be updated in the meantime.
  const [opened] = useState(() => ({ ...clubEvent, items: attached.items }));
  const edited = {
    name: name !== (opened.name ?? ''),
    description: description !== (opened.description ?? ''),
    date: date.getTime() !== Date.parse(opened.startTime ?? ''),
    items: infoIdsOf(attached.items) !== infoIdsOf(opened.items),
    speakers: idsOf(speakers) !== idsOf(before),
  };
  const hasChanged = !clubEvent || Object.values(edited).some(Boolean);
  // With items attached, the user can continue without changes, because the next page offers covers.
  const canContinue = !!name.trim() && !attached.isBusy && (hasChanged || attached.items.length > 0);

  const attachments = attached.items.map((data) => new Attachment({ type: AttachmentType.ITEM_INFO, data }));
  const openPreview = useStable(() => {
    const endTime = endOf(date);
    const isChosen = date.getTime() !== suggestedDate.getTime();
    // Users who plan an event for the evening may forget to switch from AM to PM.
    if (endTime.getTime() < Date.now() || (isChosen && date.getTime() < Date.now() - MAX_LATENESS_MS)) {
      const message = `${calendarTime(date)} has already passed. Please choose a later start.`;
      return dialogs.alert('Oops!', message, [{ text: 'OK' }]);
    }
    const times = { startTime: date, endTime };
    const featuredSpeakers = speakers.map(({ _id }) => _id);
    const items = {
      attachments: attached.items.flatMap(({ itemInfoId }) => itemInfoId ?? []),
      ...(attachments[0] && { attachmentType: attachments[0].type }),
    };
    const eventData: EventData = {
      name,
      club: club?._id ?? '',
      description,
      featuredSpeakers,
      ...times,
      ...items,
      ...(clubEvent && { _id: clubEvent._id }),
    };
    const changes = {
      ...(edited.name && { name }),
      ...(edited.description && { description }),
      ...(edited.date && times),
      ...(edited.items && items),
      ...(edited.speakers && { featuredSpeakers }),
    };
    push('ClubEventPreview', {
      category,
      club,
      editing: !!clubEvent,
      eventData,
      changes,
      attachments,
      onEventCreated,
      onClubEventUpdate,
      lastCover: lastCover.current,
      onCover: (cover) => void (lastCover.current = cover),
      onProgress(state) {
        if (state !== 'done') return setSending(state === 'sending');
        title.discard();
        details.discard();
        closeSelf({ navigation, route });
      },
    });
  });

  return {
    editing: !!clubEvent,
    category,
    origin,
    name,
    setName: title.setText,
    description,
    setDescription: details.setText,
    date,
    setDate,
    attachments,
    detach: attached.remove,
    speakers,
    canContinue,
    /**
     * Whether attached items are being stored or the event is being sent. Sending continues even if the user returns to
     * the form.
     */
    isBusy: attached.isBusy || isSending,
    /** Whether leaving the form would lose changes to the event. A new event is kept as a draft. */
    isUnsaved: !!clubEvent && hasChanged && !isSending,
    openPreview,
    attachItems: () =>
      push('ItemSelection', {
        category,
        origin,
        forEvent: true,
        title: 'Attach Item',
        selectedItems: attached.items,
        onItemSelectionFinished: attached.choose,
      }),
  };
}

import type { Attachment } from '@/core/models/Attachment';
import type { ClubEvent, Item } from '@/core/types';

export interface Cover {
  cardType: string;
  /** If missing, the card displays the picture of the group's category. */
  image?: string;
  item?: Item;
}

/** Returns the category's cover, then one for each item with a picture. */
export const coversOf = (attachments: readonly Attachment<Item>[] = []): Cover[] => [
  { cardType: 'default' },
  ...attachments.flatMap(({ data }) => (data.image ? { cardType: 'iteminfo', image: data.image, item: data } : [])),
];

/** Whether the event already has this cover. */
export const isCoverOf = (event: ClubEvent | undefined, { cardType, image }: Cover) =>
  event?.cardType === cardType && (cardType === 'default' || event.eventImageUrl === image);

/**
 * Returns the event's current cover, which may not be among the choices. If the user has removed the item that it
 * shows, returns the default cover.
 */
export function coverOf(event: ClubEvent | undefined, covers: readonly Cover[]): Cover {
  const { cardType = 'default', eventImageUrl, attachments } = event ?? {};
  const chosen = covers.find(({ image }) => image === eventImageUrl);
  const isRemoved = !chosen && attachments?.some(({ image }) => image === eventImageUrl);
  if (cardType === 'default' || !eventImageUrl || isRemoved) return covers[0]!;
  return chosen ?? { cardType, image: eventImageUrl };
}

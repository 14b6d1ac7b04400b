import type { Attachment } from '@/core/models/Attachment';
import type { ClubEvent, Item } from '@/core/types';

/** What an event's card can show. */
export interface Cover {
  cardType: string;
  /** Without one it is the picture of the group's category. */
  image?: string;
  item?: Item;
}

/** The picture of the category, then that of each item. */
export const coversOf = (attachments: readonly Attachment<Item>[] = []): Cover[] => [
  { cardType: 'default' },
  ...attachments.flatMap(({ data }) => (data.image ? { cardType: 'iteminfo', image: data.image, item: data } : [])),
];

/** The cover that an event has: one of those to choose from, or another that it keeps until one of them is chosen. */
export function coverOf(event: ClubEvent | undefined, covers: readonly Cover[]): Cover {
  const { cardType = 'default', eventImageUrl } = event ?? {};
  if (cardType === 'default' || !eventImageUrl) return covers[0]!;
  return covers.find(({ image }) => image === eventImageUrl) ?? { cardType, image: eventImageUrl };
}

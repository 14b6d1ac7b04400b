import type { Item } from '@/core/types';
import { session } from '@/session/session';

const present = Boolean;
/** Also accepts `false` and `0`, which are valid values in fields that the user sets. */
const stated = (value: unknown) => value !== null && value !== undefined;
const filled = (value: unknown) => Array.isArray(value) && value.length > 0;

/** Decides for each field whether to send it. Other fields are omitted, except for `sourceUser`. */
const rules = {
  address: present,
  title: present,
  description: present,
  categories: filled,
  image: present,
  bookmarked: stated,
  recommended: stated,
  doneIt: stated,
  disliked: stated,
  rating: stated,
  inProgress: stated,
  archived: stated,
  thirdPartyId: present,
  thirdPartyProvider: present,
  url: present,
  suggestionBased: stated,
  subcategories: filled,
  geoLocation: present,
  club: present,
  fromRecSelection: present,
  totalRatings: present,
  averageRating: present,
  myStuffCreateDate: present,
  totalRecommendations: present,
  recommendedBy: present,
  localNetworkRank: present,
  doneItDate: present,
} satisfies Partial<Record<keyof Item, (value: unknown) => boolean>>;

const Fields = class {} as new () => Pick<Item, keyof typeof rules | 'sourceUser'>;

/** Request body for an item. */
export class KVItem extends Fields {
  constructor(source: Item) {
    super();
    for (const [name, isSent] of Object.entries(rules)) {
      const value = source[name as keyof typeof rules];
      if (isSent(value)) Object.assign(this, { [name]: value });
    }
    this.sourceUser = session.userId;
  }
}

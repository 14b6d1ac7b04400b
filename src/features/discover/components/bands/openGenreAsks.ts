import { askEvents } from '@/analytics/events/asks';
import { push } from '@/nav/navigationRef';
import { checks } from '@/session/checks';

interface Choice {
  genre: string;
  categories: string[];
  bandKey?: string;
  origin?: string;
  hideHeader?: boolean;
}

export function openGenreAsks({ genre, categories, bandKey: key, origin, hideHeader }: Choice) {
  askEvents.selectedAskGenreFilter({ categories, genre, origin });
  const category = categories[0] && checks.getProperCategory(categories[0]);
  push('ListOfAsks', { title: genre, genre, key, category, origin, ...(hideHeader && { hideHeader }) });
}

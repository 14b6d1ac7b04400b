import type { Found } from '@/api/routes/find';
import type { Item } from '@/core/types';

/** Whether a search result is an item and not a card with editorial content. */
export const isTitle = (found: Found): found is Item => !('rowType' in found && found.rowType);

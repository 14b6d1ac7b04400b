import type { Found } from '@/api/routes/find';
import type { Item } from '@/core/types';

/** Whether a result is a title, not a curated card. */
export const isTitle = (found: Found): found is Item => !('rowType' in found && found.rowType);

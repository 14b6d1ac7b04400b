import type { Found } from '@/api/routes/find';
import type { Item } from '@/core/types';

/** Whether something that was found is a title of the catalogue. */
export const isTitle = (found: Found): found is Item => !('rowType' in found && found.rowType);

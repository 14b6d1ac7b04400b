import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { CATEGORY_COLORS } from '@/ui/theme/colors/tables';

/** A tab of a page that shows one category at a time. Two with the same title are the same. */
export interface CategoryTab {
  title: string;
  /** As the service calls them. The first gives the tab its colour. */
  categories: readonly string[];
}

const colors: Readonly<Record<string, string>> = CATEGORY_COLORS;

export const colorOfTab = ({ categories }: CategoryTab) =>
  isScreenplayCategory(categories) ? CATEGORY_COLORS.Screenplay : (colors[categories[0] ?? ''] ?? colors.Default!);

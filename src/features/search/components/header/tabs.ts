import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { CATEGORY_COLORS } from '@/ui/theme/colors/tables';

/** A category tab. Its title must be unique on the page. */
export interface CategoryTab {
  title: string;
  /** The server's category names. The first one determines the color. */
  categories: readonly string[];
}

const colors: Readonly<Record<string, string>> = CATEGORY_COLORS;

export const colorOfTab = ({ categories }: CategoryTab) =>
  isScreenplayCategory(categories) ? CATEGORY_COLORS.Screenplay : (colors[categories[0] ?? ''] ?? colors.Default!);

import { buildTheme } from '@/ui/theme/buildTheme';

/** Pictures that are sent look the same by day and by night. */
export const lightTheme = { Theme: buildTheme('light') };

import { buildTheme } from '@/ui/theme/buildTheme';

/** Pictures for sharing always use the light theme. */
export const lightTheme = { Theme: buildTheme('light') };

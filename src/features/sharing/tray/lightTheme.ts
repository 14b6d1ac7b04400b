import { buildTheme } from '@/ui/theme/buildTheme';

/** Shared pictures are always light. */
export const lightTheme = { Theme: buildTheme('light') };

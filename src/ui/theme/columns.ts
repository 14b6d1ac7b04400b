import { LAYOUT } from '@/core/constants/layout';

const column = (maxWidth: number) => ({ width: '100%', maxWidth, alignSelf: 'center' }) as const;

/** Centered page columns: as wide as the window, up to a width that suits their content. */
export const Columns = {
  form: column(LAYOUT.FORM_WIDTH),
  reading: column(LAYOUT.READING_WIDTH),
  grid: column(LAYOUT.GRID_WIDTH),
};

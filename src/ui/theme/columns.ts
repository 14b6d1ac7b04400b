import { LAYOUT } from '@/core/constants/layout';

const column = (maxWidth: number) => ({ width: '100%', maxWidth, alignSelf: 'center' }) as const;

/** The centered column of a page: as wide as the window, up to a width that suits its content. */
export const Columns = {
  form: column(LAYOUT.FORM_WIDTH),
  reading: column(LAYOUT.READING_WIDTH),
  grid: column(LAYOUT.GRID_WIDTH),
};

import type { Done } from '@/core/types';
import { session } from '@/session/session';

/** A carousel as its screen describes it. All of it goes back to the screen with the data. */
export interface BandLayout {
  /** The whole address of its data; also the key under which they are kept. */
  api: string;
  key?: string;
  type?: string;
  /** Wins over the server's title. */
  title?: string;
  /** False asks for the data every time, at once. */
  enableCache?: boolean;
  [field: string]: unknown;
}

export interface Band extends BandLayout {
  title: string;
  data: object[];
}

/** A carousel that waits for its turn. */
export class BandCall {
  readonly isCurrent = session.watch();

  constructor(
    readonly bandLayout: BandLayout,
    readonly callback?: Done<Band>,
  ) {
    if (!bandLayout) throw new Error('ERROR - bandLayout is required');
  }
}

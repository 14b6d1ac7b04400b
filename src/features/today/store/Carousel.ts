import { pressGuard } from '@/core/pressGuard';

export interface CarouselRef {
  snapToItem(position: number, animated?: boolean): void;
  snapToNext?(): void;
}

/** Lets the user see the pressed button before its card moves away. */
const MOVE_DELAY_MS = 250;

export class Carousel {
  private view: CarouselRef | null = null;
  private jump: ReturnType<typeof setTimeout> | undefined;

  setCarouselRef = (view: CarouselRef | null) => {
    this.view = view;
  };

  /** Guarded, because a double tap on "Maybe Later" would skip a card. */
  carouselMoveNext = pressGuard(() => void setTimeout(() => this.view?.snapToNext?.(), MOVE_DELAY_MS));
  carouselMoveTop = () => void setTimeout(() => this.view?.snapToItem(0, true), MOVE_DELAY_MS);

  snapTo(position: number) {
    if (position >= 0) this.view?.snapToItem(position, false);
  }

  /** Calls `find` after the delay and jumps to the position that it returns. Cancels any pending jump. */
  snapLater(find: () => number, delay: number) {
    this.stop();
    this.jump = setTimeout(() => this.snapTo(find()), delay);
  }

  stop() {
    clearTimeout(this.jump);
  }
}

/** What the cards' carousel must be able to do. */
export interface CarouselRef {
  snapToItem(position: number, animated?: boolean): void;
  snapToNext?(): void;
}

/** Lets a tapped button be seen before its card goes. */
const AFTER_TAP_MS = 250;

/** Moves the cards on the screen, if there are any. */
export class Carousel {
  private view: CarouselRef | null = null;
  private jump: ReturnType<typeof setTimeout> | undefined;

  setCarouselRef = (view: CarouselRef | null) => {
    this.view = view;
  };

  carouselMoveNext = () => void setTimeout(() => this.view?.snapToNext?.(), AFTER_TAP_MS);
  carouselMoveTop = () => void setTimeout(() => this.view?.snapToItem(0, true), AFTER_TAP_MS);

  snapTo(position: number) {
    if (position >= 0) this.view?.snapToItem(position, false);
  }

  /** Jumps when the time has come to wherever the card is then. A newer jump takes the place of this one. */
  snapLater(find: () => number, delay: number) {
    this.stop();
    this.jump = setTimeout(() => this.snapTo(find()), delay);
  }

  stop() {
    clearTimeout(this.jump);
  }
}

import { Animated, Easing, PanResponder, Platform } from 'react-native';
import { dragArea } from '@/platform/dragArea';

const isInBrowser = Platform.OS === 'web';
const native = { useNativeDriver: !isInBrowser };
/**
 * When the user releases the sheet, it moves to the snap point that is nearest to its projected position. The
 * projection assumes that the sheet keeps its speed for this long.
 */
const FLIGHT_MS = 160;
const MOVE_MS = 280;
/** Above its top position, a sheet follows only this fraction of the drag. */
const OVERDRAG_RATIO = 0.25;
const SLOP = 6;

interface Listener {
  /**
   * Called with the new height for the sheet's content. During a drag, the content is as tall as the highest snap
   * point, so that no gap appears. Afterward, it is as tall as the snap point where the sheet rests.
   */
  onRoom(height: number): void;
  onRest(index: number): void;
  /**
   * Whether a drag scrolls the content instead of moving the sheet. `from` is where it began, in points below the top of
   * the window. Called on phones only, because `dragArea` decides in browsers.
   */
  scrolls(from: number, dy: number): boolean;
}

/**
 * Moves a sheet between its snap points when it is dragged or released, and on request. A sheet whose lowest snap point
 * is above 0 can't be closed.
 */
export class SheetMotion {
  /** Distance of the sheet's top edge from the bottom of the screen. */
  readonly height = new Animated.Value(0);
  readonly pan = PanResponder.create({
    // In browsers, start the drag when the user presses, not when they move, because a mouse soon leaves the narrow
    // header of the sheet. On phones, the content could then no longer scroll.
    onStartShouldSetPanResponder: (event) => isInBrowser && !this.isClosing && !dragArea.isTaken(event),
    onMoveShouldSetPanResponder: (event, { dx, dy, moveY }) =>
      !this.isClosing &&
      Math.abs(dy) > SLOP &&
      Math.abs(dy) > Math.abs(dx) &&
      !(isInBrowser ? dragArea.isTaken(event) : this.listener.scrolls(moveY - dy, dy)),
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: () => {
      this.isPulled = false;
      // Phones report the height of a moving sheet only after several frames, when a short drag may be over.
      this.held = this.points[this.index]!;
      this.height.stopAnimation((height) => (this.held = height));
    },
    onPanResponderMove: (_event, { dy }) => {
      if (!this.isPulled && Math.abs(dy) <= SLOP) return;
      if (!this.isPulled) this.listener.onRoom(this.top);
      this.isPulled = true;
      this.height.setValue(this.limited(this.held - dy));
    },
    onPanResponderRelease: (_event, { dy, vy }) => {
      if (!this.isPulled) return this.snapTo(this.index);
      dragArea.swallowClick();
      this.rest(this.limited(this.held - dy) - vy * FLIGHT_MS);
    },
    onPanResponderTerminate: () => this.snapTo(this.index),
  });
  private isPulled = false;
  private held = 0;
  private index = 0;
  private isClosing = false;

  constructor(
    private points: number[],
    private readonly listener: Listener,
  ) {}

  private get top() {
    return this.points.at(-1)!;
  }

  /** Call this when the screen is rotated or resized. */
  resize(points: number[]) {
    if (points.join() === this.points.join()) return;
    this.points = points;
    if (!this.points[this.index] || this.isClosing) return;
    this.height.setValue(points[this.index]!);
    this.listener.onRoom(points[this.index]!);
    this.listener.onRest(this.index); // `setValue` has stopped the transition, which therefore won't report its end
  }

  /** Opens the sheet at snap point 1, unless the content has already requested another. */
  open = () => {
    if (!this.index) this.snapTo(1);
  };

  /** Moves the sheet to a snap point. A snap point at height 0 closes it for good. */
  snapTo = (index: number) => {
    const to = this.points[index];
    if (to === undefined || this.isClosing) return;
    const grows = to > this.points[this.index]!;
    this.index = index;
    this.isClosing = to === 0;
    if (grows) this.listener.onRoom(to);
    const easing = Easing.out(Easing.cubic);
    Animated.timing(this.height, { toValue: to, duration: MOVE_MS, easing, ...native }).start(({ finished }) => {
      if (!finished) return;
      if (to) this.listener.onRoom(to);
      this.listener.onRest(index);
    });
  };

  /** Moves the sheet as if it had been dragged and released at this speed, in points per ms. Positive is down. */
  fling(speed: number) {
    this.rest(this.points[this.index]! - speed * FLIGHT_MS);
  }

  private limited(height: number) {
    return height > this.top ? this.top + (height - this.top) * OVERDRAG_RATIO : Math.max(height, this.points[0]!);
  }

  private rest(height: number) {
    const distances = this.points.map((point) => Math.abs(point - height));
    this.snapTo(distances.indexOf(Math.min(...distances)));
  }
}

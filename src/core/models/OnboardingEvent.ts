import type { Item, List, Suggestion } from '../types';
import { copyPresent } from './copyPresent';

interface OnboardingOptions {
  item?: Item | null;
  list?: List | null;
  suggestion?: Suggestion | null;
  modalData?: object | null;
  onPress?: (() => void) | null;
  layout?: object | null;
  community?: object | null;
}

/** Shows an onboarding step or in-app message. */
export class OnboardingEvent implements OnboardingOptions {
  readonly type: string;
  item?: Item | null;
  list?: List | null;
  suggestion?: Suggestion | null;
  modalData?: object | null;
  onPress?: (() => void) | null;
  layout?: object | null;
  community?: object | null;

  constructor(type: string, options?: OnboardingOptions | null) {
    this.type = type;
    Object.assign(
      this,
      copyPresent(options, ['item', 'list', 'suggestion', 'modalData', 'onPress', 'layout', 'community']),
    );
  }
}

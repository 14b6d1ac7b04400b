import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';

interface Feedback {
  /** Possible answers; the last one is "Cancel". */
  options: readonly string[];
  /** The card's content, under the parameter name that the form expects: `{ item }` or `{ discussion }`. */
  subject: object;
  todayType: string;
  /** Completes the placeholder of the form's text field. */
  about?: 'recommendations' | 'discussions';
  /** Called if the user chooses the second answer, which says that the card isn't relevant. */
  onIrrelevant?: () => void;
}

const IRRELEVANT = 1;

/** Asks for an opinion on a card, then opens the form for details. */
export function giveFeedback({ options, subject, todayType, about = 'recommendations', onIrrelevant }: Feedback) {
  const cancelButtonIndex = options.length - 1;
  overlays.showActionSheet({ title: 'Give Feedback', options: [...options], cancelButtonIndex }, (index) => {
    if (index === cancelButtonIndex) return;
    if (index === IRRELEVANT) onIrrelevant?.();
    push('FeedbackModal', {
      title: 'Thanks for the feedback!',
      bodyText: 'Your feedback is valuable to us. Please tell us more.',
      inputPlaceholder: `Tell us how we can improve our ${about}`,
      ...subject,
      response: options[index] ?? 'Unknown',
      startFocused: false,
      todayType,
    });
  });
}

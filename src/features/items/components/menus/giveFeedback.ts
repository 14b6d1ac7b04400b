import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';

interface Feedback {
  /** What the user can say; the last entry is "Cancel". */
  options: readonly string[];
  /** What it is about, under the name that the form knows. */
  subject: object;
  todayType: string;
  /** What the form's text field asks for. */
  about?: 'recommendations' | 'discussions';
}

/** Asks what the user thinks of a card, then for more words. */
export function giveFeedback({ options, subject, todayType, about = 'recommendations' }: Feedback) {
  const cancelButtonIndex = options.length - 1;
  overlays.showActionSheet({ title: 'Give Feedback', options: [...options], cancelButtonIndex }, (index) => {
    if (index === cancelButtonIndex) return;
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

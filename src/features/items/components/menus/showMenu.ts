import type { FeedbackReport } from '@/core/models/FeedbackReport';
import type { Failure } from '@/core/types';
import { overlays } from '@/nav/overlays';
import type { DialogButton } from '@/platform/dialogRequests';
import { dialogs } from '@/platform/dialogs';

/** Shows a menu. The last option must be "Cancel", for which `choose` isn't called. */
export function showMenu(options: string[], choose: (title: string, index: number) => void, harmful?: string) {
  const cancelButtonIndex = options.length - 1;
  const destructiveButtonIndex = harmful && options.includes(harmful) ? options.indexOf(harmful) : undefined;
  overlays.showActionSheet({ options, cancelButtonIndex, destructiveButtonIndex }, (index) => {
    const title = options[index];
    if (title && index !== cancelButtonIndex) choose(title, index);
  });
}

interface Question {
  title: string;
  message: string;
  yes: string;
  no?: string;
  startsWithNo?: boolean;
  onYes(): void;
}

export function confirm({ title, message, yes, no = 'Cancel', startsWithNo = false, onYes }: Question) {
  const answers: DialogButton[] = [
    { text: yes, onPress: onYes },
    { text: no, style: 'cancel' },
  ];
  dialogs.alert(title, message, startsWithNo ? answers.reverse() : answers, { cancelable: false });
}

export const openReport = (report?: FeedbackReport) => overlays.open('reportContent', report);

/** Shows an error message if there is an error. `doing` completes the message, as in "hiding this post". */
export const showMenuError = (doing: string, error?: Failure | null) =>
  error ? overlays.simpleAlert('Oops!', `There was an error ${doing}. Please try again.`) : undefined;

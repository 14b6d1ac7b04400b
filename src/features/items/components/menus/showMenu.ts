import type { FeedbackReport } from '@/core/models/FeedbackReport';
import type { Failure } from '@/core/types';
import { overlays } from '@/nav/overlays';
import type { DialogButton } from '@/platform/dialogRequests';
import { dialogs } from '@/platform/dialogs';

/** Shows choices, of which the last one is "Cancel", and does what belongs to the chosen one. */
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
  /** The way out comes first. */
  startsWithNo?: boolean;
  onYes(): void;
}

/** Asks before something that is hard to take back. Only one of the two answers closes the question. */
export function confirm({ title, message, yes, no = 'Cancel', startsWithNo = false, onYes }: Question) {
  const answers: DialogButton[] = [
    { text: yes, onPress: onYes },
    { text: no, style: 'cancel' },
  ];
  dialogs.alert(title, message, startsWithNo ? answers.reverse() : answers, { cancelable: false });
}

/** Opens the form with which content or a person is reported. */
export const openReport = (report?: FeedbackReport) => overlays.open('reportContent', report);

/** Tells when the service has refused; `doing` as in "hiding this post". */
export const tellRefusal = (doing: string, error?: Failure | null) =>
  error ? overlays.simpleAlert('Oops!', `There was an error ${doing}. Please try again.`) : undefined;

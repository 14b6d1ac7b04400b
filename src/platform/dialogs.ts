import { ActionSheetIOS, Alert, Platform, Share } from 'react-native';
import {
  buttonsOf,
  closeWith,
  dialogAnswers,
  holdSystemDialog,
  showSheet,
  type DialogButton,
  type SheetOptions,
} from './dialogRequests';

export interface AlertOptions {
  /** Whether Back, Escape or a tap outside closes the alert. */
  cancelable?: boolean;
  /**
   * Called when Back, Escape or a tap outside closes the alert. If there is a cancel button or only one button, its
   * `onPress` is called instead.
   */
  onDismiss?(): void;
}

export interface ShareContent {
  message: string;
  url?: string;
  subject?: string;
}

export interface Dialogs {
  alert(title: string, message?: string, buttons?: DialogButton[], options?: AlertOptions): void;
  actionSheet(sheet: SheetOptions, pick: (index: number) => void): void;
  /** Closes the system's option sheet without an answer, if it is open. */
  closeActionSheet(): void;
  /**
   * Shares the content. If the system can only copy it, calls `onCopied`, which must tell the user. Returns whether the
   * content was shared or copied, and rejects if neither is possible.
   */
  share(content: ShareContent, onCopied?: () => void): Promise<boolean>;
}

/** Set while the system's option sheet is open. */
let endSheet: (() => void) | undefined;
/** Marks the latest alert as closed. */
let endAlert = () => {};

export const dialogs: Dialogs = {
  alert(title, message, given, options = {}) {
    const buttons = buttonsOf(given);
    const onDismiss = closeWith(buttons, options);
    // Android displays only the latest alert. It doesn't report the end of one that was replaced in the background.
    if (Platform.OS === 'android') endAlert();
    const end = holdSystemDialog();
    endAlert = end;
    const ending = (answer?: () => void) => () => {
      end();
      answer?.();
    };
    const answers = buttons.map((button) => ({ ...button, onPress: ending(button.onPress) }));
    Alert.alert(title, message, answers, { cancelable: !!onDismiss, onDismiss: ending(onDismiss) });
  },
  actionSheet(sheet, pick) {
    const answer = dialogAnswers.bind(pick);
    if (Platform.OS !== 'ios') return showSheet(sheet, answer);
    endSheet = holdSystemDialog();
    ActionSheetIOS.showActionSheetWithOptions(sheet, (index) => {
      endSheet?.();
      endSheet = undefined;
      answer(index);
    });
  },
  closeActionSheet() {
    if (endSheet) ActionSheetIOS.dismissActionSheet();
    endSheet?.();
    endSheet = undefined;
  },
  async share({ message, url, subject }) {
    const text = Platform.OS === 'android' && url && !message.includes(url) ? `${message} ${url}` : message;
    // Emails get their subject from `title` on Android, and from the option `subject` on iOS.
    const content = { message: text, title: subject };
    const result = await Share.share(url ? { ...content, url } : content, { subject, dialogTitle: subject });
    return result.action === Share.sharedAction;
  },
};

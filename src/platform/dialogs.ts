import { ActionSheetIOS, Alert, Platform, Share } from 'react-native';
import { buttonsOf, closeWith, dialogAnswers, showSheet, type DialogButton, type SheetOptions } from './dialogRequests';

export interface AlertOptions {
  /** Whether a tap beside the alert, Back or Escape closes it. */
  cancelable?: boolean;
  /** Called when it was closed that way. */
  onDismiss?(): void;
}

export interface ShareContent {
  message: string;
  url?: string;
  subject?: string;
}

/** The system's questions and its way to share. */
export interface Dialogs {
  alert(title: string, message?: string, buttons?: DialogButton[], options?: AlertOptions): void;
  actionSheet(sheet: SheetOptions, pick: (index: number) => void): void;
  /**
   * Tells whether something was shared; rejects when the system can't share.
   * Where it can only copy, that counts too, and `onCopied` has to say so.
   */
  share(content: ShareContent, onCopied?: () => void): Promise<boolean>;
}

export const dialogs: Dialogs = {
  alert(title, message, given, options = {}) {
    const buttons = buttonsOf(given);
    const onDismiss = closeWith(buttons, options);
    Alert.alert(title, message, buttons, { cancelable: !!onDismiss, onDismiss });
  },
  actionSheet(sheet, pick) {
    const answer = dialogAnswers.bind(pick);
    if (Platform.OS === 'ios') ActionSheetIOS.showActionSheetWithOptions(sheet, answer);
    else showSheet(sheet, answer);
  },
  async share({ message, url, subject }) {
    const text = Platform.OS === 'android' && url && !message.includes(url) ? `${message} ${url}` : message;
    const result = await Share.share(url ? { message: text, url } : { message: text }, {
      subject,
      dialogTitle: subject,
    });
    return result.action === Share.sharedAction;
  },
};

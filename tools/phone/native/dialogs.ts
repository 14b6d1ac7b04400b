// Parts of the system that open on top of the app: dialogs, option sheets, sharing, other apps.
import { isIOS, send } from './host';

type Pick = (button: number) => void;

/** Handlers of the open dialogs, most recent last. They receive the index of the pressed button. */
const open: Pick[] = [];
export const pressDialog = (button: number) => open.pop()?.(button);

function show(pick: Pick, buttons: (string | undefined)[], { title, message }: { title?: string; message?: string }) {
  open.push(pick);
  send({ type: 'dialog', dialog: { title, message, buttons: buttons.filter((text) => text !== undefined) } });
}

interface AndroidDialog {
  title?: string;
  message?: string;
  buttonPositive?: string;
  buttonNegative?: string;
  buttonNeutral?: string;
}

interface IosDialog {
  title?: string;
  message?: string;
  /** One record per button: `{ "0": "Delete" }`. */
  buttons?: Record<string, string>[];
}

const ANDROID_BUTTONS = [
  ['buttonPositive', -1],
  ['buttonNegative', -2],
  ['buttonNeutral', -3],
] as const;

function shareContent(content: object) {
  send({ type: 'share', content });
}

const BROWSER = 'com.android.chrome';

const openUrl = async (url: string) => send({ type: 'open', url });

export const dialogModules = {
  react: {
    DialogManagerAndroid: {
      getConstants: () => ({
        buttonClicked: 'buttonClicked',
        dismissed: 'dismissed',
        ...Object.fromEntries(ANDROID_BUTTONS),
      }),
      showAlert(dialog: AndroidDialog, _onError: unknown, done: (action: string, button: number) => void) {
        const buttons = ANDROID_BUTTONS.filter(([name]) => dialog[name] !== undefined);
        const pick = (at: number) => done('buttonClicked', buttons[at]?.[1] ?? -1);
        show(
          pick,
          buttons.map(([name]) => dialog[name]),
          dialog,
        );
      },
    },
    AlertManager: {
      alertWithArgs: (dialog: IosDialog, done: (button: number | string, text: string) => void) =>
        show(
          (at) => done(Object.keys(dialog.buttons?.[at] ?? { 0: '' })[0]!, ''),
          (dialog.buttons ?? []).map((button) => Object.values(button)[0]),
          dialog,
        ),
    },
    ActionSheetManager: {
      showActionSheetWithOptions: (sheet: { options: string[]; title?: string; message?: string }, pick: Pick) =>
        show(pick, sheet.options, sheet),
      showShareActionSheetWithOptions(content: object, _onError: unknown, done: (isDone: boolean, by: string) => void) {
        shareContent(content);
        done(true, 'com.apple.UIKit.activity.Message');
      },
      dismissActionSheet() {
        open.pop();
        send({ type: 'dialogClosed' });
      },
    },
    ShareModule: {
      async share(content: object) {
        shareContent(content);
        return { action: 'sharedAction' };
      },
    },
    [isIOS ? 'LinkingManager' : 'IntentAndroid']: {
      canOpenURL: async () => true,
      openURL: openUrl,
      openSettings: async () => {},
      sendIntent: async () => {},
    },
  },
  expo: {
    ExpoSharing: {
      isAvailableAsync: async () => true,
      shareAsync: async (url: string, options?: object) => shareContent({ url, ...options }),
    },
    ExpoWebBrowser: {
      getCustomTabsSupportingBrowsersAsync: async () => ({
        browserPackages: [BROWSER],
        servicePackages: [BROWSER],
        preferredBrowserPackage: BROWSER,
        defaultBrowserPackage: BROWSER,
      }),
      async openBrowserAsync(url: string) {
        send({ type: 'browse', url });
        return { type: 'opened' };
      },
    },
    ExpoStoreReview: { isAvailableAsync: async () => true, requestReview: async () => {} },
  },
};

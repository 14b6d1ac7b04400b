import { ActionSheetIOS, Alert, Platform } from 'react-native';
import { answerDialog, isDialogOpen, topDialog } from './dialogRequests';
import { dialogs } from './dialogs';

const systemAlert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});

/** Presses the first button of the alert. In browsers, the app renders it; on phones, the system does. */
function answerAlert() {
  if (Platform.OS === 'web') answerDialog(topDialog()!, topDialog()!.buttons[0]!.onPress);
  else systemAlert.mock.lastCall![2]![0]!.onPress!();
}

test('counts an alert as open until it is answered or dismissed, so that prompts wait', () => {
  const act = jest.fn();
  dialogs.alert('Delete this list?', '', [{ text: 'Delete', onPress: act }, { text: 'Cancel' }]);
  expect(isDialogOpen()).toBe(true);
  answerAlert();
  expect([isDialogOpen(), act.mock.calls]).toEqual([false, [[]]]);

  dialogs.alert('Saved');
  answerAlert();
  expect(isDialogOpen()).toBe(false);
  if (Platform.OS !== 'android') return;
  dialogs.alert('Saved');
  systemAlert.mock.lastCall![3]!.onDismiss!(); // Back, or a tap outside
  expect(isDialogOpen()).toBe(false);
  dialogs.alert('Not sent'); // replaced while the app is in the background, so the user never sees it
  dialogs.alert('Not saved');
  answerAlert();
  expect(isDialogOpen()).toBe(false);
});

const onIphone = Platform.OS === 'ios' ? test : test.skip;
onIphone('counts an option sheet as open until it is answered or a link closes it', () => {
  const show = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions').mockImplementation(() => {});
  jest.spyOn(ActionSheetIOS, 'dismissActionSheet').mockImplementation(() => {});
  const pick = jest.fn();
  const sheet = { options: ['Share', 'Cancel'], cancelButtonIndex: 1 };
  dialogs.actionSheet(sheet, pick);
  expect(isDialogOpen()).toBe(true);
  show.mock.lastCall![1](0);
  expect([isDialogOpen(), pick.mock.calls]).toEqual([false, [[0]]]);
  dialogs.actionSheet(sheet, pick);
  dialogs.closeActionSheet();
  expect(isDialogOpen()).toBe(false);
});

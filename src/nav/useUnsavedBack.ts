import { useStable } from '@/core/useStable';
import { dialogs } from '@/platform/dialogs';
import { useBack } from './useBack';

/**
 * For forms that edit something. Returns a handler for the back button, which asks before it discards changes. The
 * device's Back button does the same. Also pass `isUnsaved` to `NavigationHeaders.withoutSwipe`.
 */
export function useUnsavedBack(isUnsaved: boolean, leave: () => void, consequence: string) {
  const back = useStable(() => {
    if (!isUnsaved) return leave();
    dialogs.alert('Leave without saving?', consequence, [
      { text: 'Leave', style: 'destructive', onPress: leave },
      { text: 'Keep Editing', style: 'cancel' },
    ]);
  });
  useBack(back, isUnsaved);
  return back;
}

/** For settings, which the user probably means to save: asks whether to save the changes before leaving. */
export const offerToSave = (save: () => void, discard: () => void) =>
  dialogs.alert(
    'Unsaved changes',
    'Do you want to save these changes?',
    [
      { text: 'No', style: 'cancel', onPress: discard },
      { text: 'Yes', onPress: save },
    ],
    { cancelable: false },
  );

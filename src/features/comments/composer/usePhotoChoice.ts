import { Keyboard } from 'react-native';
import { FileService } from '@/api/FileService';
import { ImageHelper } from '@/core/ImageHelper';
import { messageOf } from '@/core/messageOf';
import { showActionSheet } from '@/core/showActionSheet';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { useUnderWay } from './useUnderWay';

/**
 * Lets the user take or choose a photo for a draft, and sends it to the service, which answers with its address. A photo
 * that was refused need not be chosen again.
 */
export function usePhotoChoice(draft: string, onPhoto: (url: string) => void) {
  const [isBusy, setBusy] = useUnderWay(`photo ${draft}`);

  function upload(path: string) {
    setBusy(true);
    const sameSession = session.watch();
    FileService.saveImage(path, (error, url) => {
      setBusy(false);
      if (sameSession() && (error || !url)) {
        return dialogs.alert('Your photo could not be uploaded', messageOf(error, 'Please try again.'), [
          { text: 'Cancel', style: 'cancel', onPress: ImageHelper.cleanTmp },
          { text: 'Try again', onPress: () => upload(path) },
        ]);
      }
      ImageHelper.cleanTmp();
      if (sameSession() && url) onPhoto(url);
    });
  }

  async function choose(index: number) {
    if (index > 1) return;
    setBusy(true);
    let path = '';
    const keep = (chosen: string) => void (path = chosen);
    if (index === 0) await ImageHelper.showCamera({ useFrontCamera: false }, keep);
    else await ImageHelper.showRoll(null, keep);
    if (path) upload(path);
    else setBusy(false);
  }

  const choosePhoto = () => {
    Keyboard.dismiss();
    const options = ['Take Photo', 'Choose From Library', 'Cancel'];
    showActionSheet({ options, cancelButtonIndex: 2 }, (index) => void choose(index));
  };
  return { isBusy, choosePhoto };
}

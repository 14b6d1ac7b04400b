import { Keyboard } from 'react-native';
import { FileService } from '@/api/FileService';
import { ImageHelper } from '@/core/ImageHelper';
import { messageOf } from '@/core/messageOf';
import { showActionSheet } from '@/core/showActionSheet';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { useLostPhoto } from '@/session/useLostPhoto';
import { useInProgress } from './useInProgress';

/** Lets the user take or pick a photo and uploads it. If the upload fails, they can retry without picking it again. */
export function usePhotoChoice(draft: string, onPhoto: (url: string) => void) {
  const [isBusy, setBusy] = useInProgress(`photo ${draft}`);
  const expectPhoto = useLostPhoto(draft, upload);

  function upload(path: string) {
    setBusy(true);
    FileService.saveImage(path, (error, url) => {
      setBusy(false);
      if (error || !url) {
        return dialogs.alert('Your photo could not be uploaded', messageOf(error, 'Please try again.'), [
          { text: 'Cancel', style: 'cancel', onPress: ImageHelper.cleanTmp },
          { text: 'Try again', onPress: () => upload(path) },
        ]);
      }
      ImageHelper.cleanTmp();
      onPhoto(url);
    });
  }

  async function choose(index: number) {
    if (index > 1) return;
    setBusy(true);
    expectPhoto();
    let path = '';
    const keep = session.unlessEnded((chosen: string) => void (path = chosen));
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

import { Keyboard } from 'react-native';
import { FileService } from '@/api/FileService';
import { ImageHelper } from '@/core/ImageHelper';
import { messageOf } from '@/core/messageOf';
import { showActionSheet } from '@/core/showActionSheet';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { useLostPhoto } from '@/session/useLostPhoto';
import { useInProgress } from './useInProgress';

/** Paths of the photos that are being uploaded, by draft. */
const uploads = new Map<string, string>();

/** Lets the user take or pick a photo and uploads it. If the upload fails, they can retry without picking it again. */
export function usePhotoChoice(draft: string, onPhoto: (url: string) => void) {
  const [isBusy, setBusy] = useInProgress(`photo ${draft}`);
  const [isUploading, setUploading] = useInProgress(`upload ${draft}`);
  const expectPhoto = useLostPhoto(draft, upload);

  function upload(path: string) {
    uploads.set(draft, path);
    setUploading(true);
    setBusy(true);
    FileService.saveImage(path, (error, url) => {
      if (uploads.get(draft) !== path) return; // The user has removed the photo.
      end();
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

  function end() {
    uploads.delete(draft);
    setUploading(false);
    setBusy(false);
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
  /**
   * Removes the photo while it is still uploading, which can take two minutes on a bad connection. The user can then
   * send the text without it.
   */
  const cancel = () => {
    end();
    ImageHelper.cleanTmp();
  };
  return { isBusy, uploading: isUploading ? uploads.get(draft) : undefined, cancel, choosePhoto };
}

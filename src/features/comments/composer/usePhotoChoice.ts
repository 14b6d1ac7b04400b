import { useState } from 'react';
import { Keyboard } from 'react-native';
import { FileService } from '@/api/FileService';
import { ImageHelper } from '@/core/ImageHelper';
import { showActionSheet } from '@/core/showActionSheet';
import { tellRefusal } from '@/records/tellRefusal';
import { session } from '@/session/session';

/** Lets the user take or choose a photo, and sends it to the service, which answers with its address. */
export function usePhotoChoice(onPhoto: (url: string) => void) {
  const [isBusy, setBusy] = useState(false);

  async function choose(index: number) {
    if (index > 1) return;
    setBusy(true);
    const sameSession = session.watch();
    let path = '';
    const keep = (chosen: string) => void (path = chosen);
    if (index === 0) await ImageHelper.showCamera({ useFrontCamera: false }, keep);
    else await ImageHelper.showRoll(null, keep);
    if (!path) return setBusy(false);
    FileService.saveImage(path, (error, url) => {
      ImageHelper.cleanTmp();
      setBusy(false);
      if (!sameSession()) return;
      if (url && !error) onPhoto(url);
      else tellRefusal(error ?? '');
    });
  }

  const choosePhoto = () => {
    Keyboard.dismiss();
    const options = ['Take Photo', 'Choose From Library', 'Cancel'];
    showActionSheet({ options, cancelButtonIndex: 2 }, (index) => void choose(index));
  };
  return { isBusy, choosePhoto };
}

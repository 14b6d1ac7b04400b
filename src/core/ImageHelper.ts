import { Dimensions, PixelRatio } from 'react-native';
import { photos } from '@/platform/photos';
import { pictureEditor } from '@/platform/pictureEditor';
import { pictures } from '@/platform/pictures';
import { photoPermissions } from './images/photoPermissions';
import { pickPhoto } from './images/pickPhoto';
import { squareOf } from './images/squareOf';
import { hasValidRemoteUri, isValidSource } from './imageSource';
import { photoBody } from './photoBody';

const inPixels = (side: 'width' | 'height') => PixelRatio.getPixelSizeForLayoutSize(Dimensions.get('window')[side]);

/** An error's own fields are lost in JSON. */
const asText = (error: unknown) =>
  JSON.stringify(error instanceof Error ? { name: error.name, message: error.message } : error);

/** Takes, chooses, cuts and sends pictures. Lower layers take the one piece that they need. */
export const ImageHelper = {
  ...pickPhoto,
  ...photoPermissions,
  photoBody,
  hasValidRemoteUri,
  isValidSource,

  /** Deletes the pictures that were taken and chosen, once they have been sent. */
  cleanTmp: () => void photos.clean().catch(() => {}),

  /** Cuts a picture to a square and gives the address of the new one. */
  cropImage(uri: string, onSuccess?: (uri: string) => void, onError?: (error: string) => void) {
    const cut = async () => pictureEditor.change(uri, { part: squareOf(await pictures.size(uri)) });
    return cut().then(
      ({ path }) => onSuccess?.(path),
      (error: unknown) => onError?.(asText(error)),
    );
  },

  /** The window as it is now, in the screen's own pixels. */
  defaultWidth: () => inPixels('width'),
  defaultHeight: () => inPixels('height'),
};

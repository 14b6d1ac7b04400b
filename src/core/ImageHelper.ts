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

/** `JSON.stringify` alone would omit an error's name and message. */
const asText = (error: unknown) =>
  JSON.stringify(error instanceof Error ? { name: error.name, message: error.message } : error);

export const ImageHelper = {
  ...pickPhoto,
  ...photoPermissions,
  photoBody,
  hasValidRemoteUri,
  isValidSource,

  /** Deletes temporary pictures. Call it when they have been uploaded or are no longer needed. */
  cleanTmp: () => void photos.clean().catch(() => {}),

  /** Crops a picture to a square. */
  cropImage(uri: string, onSuccess?: (uri: string) => void, onError?: (error: string) => void) {
    const cut = async () => pictureEditor.change(uri, { part: squareOf(await pictures.size(uri)) });
    return cut().then(
      ({ path }) => onSuccess?.(path),
      (error: unknown) => onError?.(asText(error)),
    );
  },

  defaultWidth: () => inPixels('width'),
  defaultHeight: () => inPixels('height'),
};

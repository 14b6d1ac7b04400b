import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { within } from './settle';
import { temporaryPictures } from './temporaryPictures';

export interface Size {
  width: number;
  height: number;
}
export interface Part extends Size {
  x: number;
  y: number;
}

interface Change {
  /** The part to keep, in pixels. */
  part?: Part;
  size?: Size;
  /** From 0 to 1. */
  quality?: number;
  /** Saves a PNG instead of a JPEG, in which Android would turn transparent parts black. */
  isTransparent?: boolean;
}

/** Creates edited copies of local images. */
export interface PictureEditor {
  change(path: string, change: Change): Promise<Size & { path: string }>;
}

export const pictureEditor: PictureEditor = {
  async change(path, { part, size, quality = 0.8, isTransparent }) {
    const work = ImageManipulator.manipulate(path);
    if (part) work.crop({ originX: part.x, originY: part.y, width: part.width, height: part.height });
    if (size) work.resize(size);
    const picture = await within(work.renderAsync(), 30_000);
    const format = isTransparent ? SaveFormat.PNG : SaveFormat.JPEG;
    const { uri, width, height } = await within(picture.saveAsync({ compress: quality, format }), 30_000);
    return { path: temporaryPictures.add(uri), width, height };
  },
};

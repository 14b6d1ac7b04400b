import { drawPicture } from './drawPicture';
import type { PictureEditor } from './pictureEditor';

export const pictureEditor: PictureEditor = {
  async change(path, { part, size, quality = 0.8 }) {
    const picture = await createImageBitmap(await (await fetch(path)).blob());
    const from = part ?? { x: 0, y: 0, width: picture.width, height: picture.height };
    const to = size ?? { width: from.width, height: from.height };
    return { path: await drawPicture(picture, { from, to, quality }), ...to };
  },
};

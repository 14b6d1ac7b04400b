import { twoLines } from '../animations/pictures/logo';
import { appTile, mark } from './draw/brand';
import { raster } from './draw/render';

/** Returns the app icons and launch pictures for phones and browsers. */
export async function appFiles(): Promise<[string, Buffer][]> {
  const icon = raster(appTile(1024, { round: 0 }), 1).flatten({ background: '#ff8e1b' });
  const front = raster(mark(1024, '#fff', 0.42), 1);
  // The first frame of the welcome screen's splash animation. `public/index.html` displays the same picture in
  // browsers.
  const sign = twoLines(408, 262);
  const start = (color: string) => raster({ ...sign, body: sign.body.replaceAll('#fff', color) }, 1);
  const small = raster(appTile(48, { share: 0.74 }), 1);
  // Android uses only the shape of a notification's icon.
  const notification = raster(mark(96, '#fff', 0.84), 1);
  return [
    ['app/icon.png', await icon.png({ compressionLevel: 9 }).toBuffer()],
    ['app/adaptive-icon.png', await front.png({ compressionLevel: 9 }).toBuffer()],
    ['app/notification-icon.png', await notification.png({ compressionLevel: 9 }).toBuffer()],
    ['app/start.png', await start('#fff').png({ compressionLevel: 9 }).toBuffer()],
    ['app/start-dark.png', await start('#ff6f51').png({ compressionLevel: 9 }).toBuffer()],
    ['app/favicon.png', await small.png().toBuffer()],
  ];
}

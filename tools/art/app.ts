import { twoLines } from '../animations/pictures/logo';
import { appTile, mark } from './draw/brand';
import { raster } from './draw/render';

/** Icons and the launch picture that the phone and the browser themselves show. */
export async function appFiles(): Promise<[string, Buffer][]> {
  const icon = raster(appTile(1024, { round: 0 }), 1).flatten({ background: '#ff8e1b' });
  const front = raster(mark(1024, '#fff', 0.42), 1);
  // As the splash of the welcome screen begins. A browser's page draws the same: public/index.html.
  const sign = twoLines(408, 262);
  const start = (color: string) => raster({ ...sign, body: sign.body.replaceAll('#fff', color) }, 1);
  const small = raster(appTile(48, { share: 0.74 }), 1);
  return [
    ['app/icon.png', await icon.png({ compressionLevel: 9 }).toBuffer()],
    ['app/adaptive-icon.png', await front.png({ compressionLevel: 9 }).toBuffer()],
    ['app/start.png', await start('#fff').png({ compressionLevel: 9 }).toBuffer()],
    ['app/start-dark.png', await start('#ff6f51').png({ compressionLevel: 9 }).toBuffer()],
    ['app/favicon.png', await small.png().toBuffer()],
  ];
}

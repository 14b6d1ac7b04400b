import { appTile, mark } from './draw/brand';
import { raster } from './draw/render';
import { place } from './draw/svg';
import { fit } from './draw/words';

/** Icons and the launch picture that the phone and the browser themselves show. */
export async function appFiles(): Promise<[string, Buffer][]> {
  const icon = raster(appTile(1024, { round: 0 }), 1).flatten({ background: '#ff8e1b' });
  const front = raster(mark(1024, '#fff', 0.42), 1);
  const name = fit('Korvanta', 212, 660, 600, 84, '#262833', { weight: 800, spacing: -0.03 });
  const splash = raster({ width: 1024, height: 1024, body: place(mark(100).body, 100, 512, 440, 300) + name }, 1);
  const small = raster(appTile(48, { share: 0.74 }), 1);
  return [
    ['app/icon.png', await icon.png({ compressionLevel: 9 }).toBuffer()],
    ['app/adaptive-icon.png', await front.png({ compressionLevel: 9 }).toBuffer()],
    ['app/splash.png', await splash.png({ compressionLevel: 9 }).toBuffer()],
    ['app/favicon.png', await small.png().toBuffer()],
  ];
}

import { photoBody } from '@/core/photoBody';
import type { Failure } from '@/core/types';
import { session } from '@/session/session';
import { request, type Reply } from './CoreService';
import { route } from './route';
import type { Endpoints } from './routes/sharedRoutes';

type Saved = Endpoints['POST fileSavePath']['response'];

function sendPicture(picture: Parameters<typeof photoBody>, callback: (reply: Reply<Saved>) => void) {
  photoBody(...picture).then(
    session.unlessEnded((form) => request.upload(route('fileSavePath'), form, callback)),
    session.unlessEnded((error: Error) => callback({ error })),
  );
}

export const FileService = {
  saveImage(uri: string, done: (error?: Failure | null, url?: string, reply?: Reply<Saved>) => void) {
    sendPicture([uri], (reply) => done(reply.error, reply.file?.url, reply));
  },

  saveImageWithPromise(uri: string, name?: string, container?: string, path?: string): Promise<string> {
    return new Promise((resolve, reject) => {
      sendPicture([uri, name, container, path], ({ error, file }) =>
        error || !file ? reject({ error }) : resolve(file.url),
      );
    });
  },
};

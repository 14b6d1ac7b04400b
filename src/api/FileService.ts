import { photoBody } from '@/core/photoBody';
import type { Failure } from '@/core/types';
import { request, type Answer, type Reply } from './CoreService';
import { route } from './route';

interface Saved {
  file: { url: string };
}

function sendPicture(picture: Parameters<typeof photoBody>, answer: Answer<Saved>) {
  photoBody(...picture).then(
    (form) => request.upload<Saved>(route('fileSavePath'), form, answer),
    (error: Error) => answer({ error }),
  );
}

/** Uploads pictures and tells where the server keeps them. */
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

import { photoBody } from '@/core/photoBody';
import type { Failure } from '@/core/types';
import { CoreService, type Answer, type Reply } from './CoreService';
import { route } from './route';

interface Saved {
  file: { url: string };
}

/** Uploads pictures and tells where the server keeps them. */
class Files extends CoreService {
  saveImage(uri: string, done: (error?: Failure | null, url?: string, reply?: Reply<Saved>) => void) {
    this.sendPicture([uri], (reply) => done(reply.error, reply.file?.url, reply));
  }

  saveImageWithPromise(uri: string, name?: string, container?: string, path?: string): Promise<string> {
    return new Promise((resolve, reject) => {
      this.sendPicture([uri, name, container, path], ({ error, file }) =>
        error || !file ? reject({ error }) : resolve(file.url),
      );
    });
  }

  private sendPicture(picture: Parameters<typeof photoBody>, answer: Answer<Saved>) {
    photoBody(...picture).then(
      (form) => this.upload<Saved>(route('fileSavePath'), form, answer),
      (error: Error) => answer({ error }),
    );
  }
}

export const FileService = new Files();

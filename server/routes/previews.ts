import { me } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { previewOf } from '../previews/preview';
import { publicPage } from '../previews/publicAddress';
import { checkCode } from './sharePictures';

export const previews = family({
  'GET scrapeItemPath': async (call) => {
    checkCode(call);
    me(call);
    const address = publicPage(call.query.url ?? '').href;
    const page = await call.service.fetchPage(address).catch((error: unknown) => {
      throw error instanceof Problem ? error : new Problem('This page could not be opened.');
    });
    return { ograph: previewOf(page) };
  },
});

import { me } from '../http/Call';
import { family } from '../http/family';
import { parseForm } from '../http/form';
import { Problem } from '../http/Problem';

/** Uploads of pictures. Each gets a new URL, whatever folder and name the app requests. */
export const files = family({
  'POST fileSavePath': async (call) => {
    const user = me(call);
    const { fields, files: sent } = await parseForm(call.raw, String(call.headers['content-type']));
    const stranger = /[\da-f]{24}/.exec(fields.path ?? '')?.[0];
    if (stranger && call.service.world.users.has(stranger) && stranger !== user._id)
      throw new Problem('That folder belongs to somebody else.');
    const [picture] = sent;
    if (!picture) throw new Problem('There is no picture in this upload.');
    const url = call.service.uploads.save(picture);
    call.service.world.pictures.add({ _id: url, owner: user._id });
    return { file: { url } };
  },
});

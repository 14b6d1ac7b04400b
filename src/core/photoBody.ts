import { formFile } from '@/platform/formFile';

/** The form that uploads a picture. The server tells pictures by this type, whatever the file's name ends in. */
export async function photoBody(uri: string, name?: string, container?: string, path?: string): Promise<FormData> {
  const fileName = name || 'photo.jpg';
  const file = await formFile(uri, 'image/jpeg', fileName);
  const form = new FormData();
  form.append('container', container || 'images');
  if (path) form.append('path', path);
  form.append('file', file, fileName);
  form.append('fileUploadParamName', fileName);
  return form;
}

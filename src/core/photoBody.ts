import { formFile } from '@/platform/formFile';

/**
 * Returns the form data for uploading a picture. Declares every picture as "image/jpeg", because the server detects the
 * real type.
 */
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

import { fakeServer, settled } from '@/test/fakeServer';
import { FileService } from './FileService';

jest.mock('@/platform/formFile', () => ({ formFile: async (_uri: string, type: string) => new Blob(['x'], { type }) }));

const saved = { file: { url: 'https://x.example/1.jpg' } };
const done = jest.fn();

test.each([
  [
    'a picked photo to the container for images',
    () => FileService.saveImage('file:///x', done),
    { container: 'images', file: 'photo.jpg image/jpeg', fileUploadParamName: 'photo.jpg' },
  ],
  [
    'a generated image to the given container',
    () => FileService.saveImageWithPromise('file:///x', 'slide.png', 'share', 'club/1/ann'),
    { container: 'share', path: 'club/1/ann', file: 'slide.png image/jpeg', fileUploadParamName: 'slide.png' },
  ],
])('uploads %s', async (_, upload, parts) => {
  const asked = fakeServer(saved);
  void upload();
  await settled();
  const form = asked[0]?.body as FormData;
  const sent = Array.from(form.entries(), ([name, value]) => [
    name,
    typeof value === 'string' ? value : `${(value as File).name} ${value.type}`,
  ]);
  expect([asked[0]?.path, sent]).toEqual(['/api/files/save', Object.entries(parts)]);
});

test.each([
  [saved, saved.file.url],
  [{ error: { code: 1000 } }, undefined],
])('calls back with the URL or the error from the response %j', async (reply, url) => {
  fakeServer(reply);
  FileService.saveImage('file:///x', done);
  await settled();
  expect(done).toHaveBeenLastCalledWith('error' in reply ? reply.error : undefined, url, reply);
});

test('rejects a response without a URL', async () => {
  fakeServer({});
  await expect(FileService.saveImageWithPromise('file:///x')).rejects.toEqual({ error: undefined });
});

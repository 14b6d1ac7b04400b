import { convertFormDataAsync } from 'expo/src/winter/fetch/convertFormData';
import { files } from '@/platform/files';
import { photoBody } from './photoBody';

test('creates a form that a phone’s network layer can send', async () => {
  globalThis.FormData = jest.requireActual('react-native/Libraries/Network/FormData').default;
  jest.requireActual('expo/src/winter/FormData').installFormDataPatch(FormData);
  const path = `${files.cachesDir}/taken.jpg`;
  await files.write(path, 'picture', 'utf8');
  const { body } = await convertFormDataAsync(await photoBody(path, 'me.jpg'));
  expect(new TextDecoder().decode(body)).toContain(
    'name="file"; filename="me.jpg"\r\ncontent-type: image/jpeg\r\n\r\npicture\r\n',
  );
});

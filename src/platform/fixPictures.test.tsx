import { render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { fixPictures } from './fixPictures';

test('makes only images with an `alt` accessible', () => {
  const { getSize } = Image;
  fixPictures();
  render(
    <>
      <Image testID="ornament" alt="" source={{ uri: 'https://pictures.example/1.png' }} />
      <Image testID="badge" alt="Private" source={{ uri: 'https://pictures.example/2.png' }} />
    </>,
  );
  expect(screen.getByTestId('ornament').props.accessible).toBeFalsy();
  expect(screen.getByLabelText('Private')).toBeTruthy();
  expect(Image.getSize).toBe(getSize);
});

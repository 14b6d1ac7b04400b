import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { fixTextSize } from './fixTextSize';

test('texts keep their size unless they ask for another', () => {
  fixTextSize();
  render(
    <>
      <Text>plain</Text>
      <Text allowFontScaling>growing</Text>
    </>,
  );
  const scales = (text: string) => screen.getByText(text).props.allowFontScaling;
  expect([scales('plain'), scales('growing')]).toEqual([false, true]);
});

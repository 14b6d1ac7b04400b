import { render, screen } from '@testing-library/react-native';
import { Platform, StyleSheet, Text } from 'react-native';
import { fixTexts } from './fixTexts';

const propsOf = (text: string) => screen.getByText(text).props;

test('texts keep their size unless they ask for another', () => {
  fixTexts();
  render(
    <>
      <Text>plain</Text>
      <Text allowFontScaling>growing</Text>
    </>,
  );
  expect([propsOf('plain').allowFontScaling, propsOf('growing').allowFontScaling]).toEqual([false, true]);
});

test.each([
  [{ fontSize: 14, lineHeight: 14 }, undefined],
  [{ fontSize: 42, lineHeight: 44 }, 50.4],
  [{ fontSize: 14, lineHeight: 20 }, 20],
])('Android draws a text with %j in lines of %p, which hold a "g"', (style, lineHeight) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  fixTexts();
  render(<Text style={style}>gap</Text>);
  expect(StyleSheet.flatten(propsOf('gap').style).lineHeight).toBe(lineHeight);
});

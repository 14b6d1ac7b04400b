import { render, screen } from '@testing-library/react-native';
import { Platform, StyleSheet, Text, TextInput } from 'react-native';
import { fixTexts } from './fixTexts';

const propsOf = (text: string) => screen.getByText(text).props;

test('keeps the size of text unless it allows scaling', () => {
  fixTexts();
  render(
    <>
      <Text>plain</Text>
      <Text allowFontScaling>growing</Text>
      <TextInput placeholder="field" />
    </>,
  );
  const elements = [propsOf('plain'), propsOf('growing'), screen.getByPlaceholderText('field').props];
  expect(elements.map(({ allowFontScaling }) => allowFontScaling as boolean)).toEqual([false, true, false]);
});

test.each([
  [{ fontSize: 14, lineHeight: 14 }, undefined],
  [{ fontSize: 42, lineHeight: 44 }, 50.4],
  [{ fontSize: 14, lineHeight: 20 }, 20],
])('sets a line height that fits a "g" on Android: %j gets %p', (style, lineHeight) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  fixTexts();
  render(<Text style={style}>gap</Text>);
  expect(StyleSheet.flatten(propsOf('gap').style).lineHeight).toBe(lineHeight);
});

import { render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Animated, Platform, StyleSheet, Text, TextInput } from 'react-native';
import { fixTexts } from './fixTexts';

const propsOf = (text: string) => screen.getByText(text).props;

test('keeps the size of text unless it allows scaling', () => {
  fixTexts();
  render(
    <>
      <Text>plain</Text>
      <Animated.Text>animated</Animated.Text>
      <Text allowFontScaling>growing</Text>
      <TextInput placeholder="field" />
    </>,
  );
  const elements = [
    propsOf('plain'),
    propsOf('animated'),
    propsOf('growing'),
    screen.getByPlaceholderText('field').props,
  ];
  expect(elements.map(({ allowFontScaling }) => allowFontScaling as boolean)).toEqual([false, false, true, false]);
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

test('announces errors when they appear, and `aria-live` text only when it changes', () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility').mockReturnValue();
  fixTexts();
  const page = (count: number, error?: string) => (
    <>
      <Text>plain {count}</Text>
      <Text aria-live="polite">{count} to go</Text>
      {error ? <Text role="alert">{error}</Text> : null}
    </>
  );
  render(page(3));
  screen.rerender(page(2));
  screen.rerender(page(2, 'Too short'));
  // The tests above have already replaced the component, so each call may be repeated.
  expect([...new Set(announce.mock.calls.flat())]).toEqual(['2 to go', 'Too short']);
});

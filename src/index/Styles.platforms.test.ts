import { Dimensions, Platform } from 'react-native';
import { Styles } from './Styles';

// The style sheets read the window size once, when they are first used.
beforeAll(() => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 375, height: 800, scale: 2, fontScale: 1 });
});

test('adds a line height only on Android, where each weight has its own font family', () => {
  const { defaultWithSize, weightMedium } = Styles.TextStyles;
  const android = Platform.OS === 'android';
  expect(defaultWithSize(15)).toEqual({
    fontSize: 15,
    fontFamily: 'Inter',
    fontWeight: 'normal',
    color: 'rgba(38,40,51,1)',
    ...(android && { lineHeight: 15 }),
  });
  expect(weightMedium).toEqual(android ? { fontFamily: 'Inter_medium' } : { fontFamily: 'Inter', fontWeight: '600' });
});

test.each([
  [100, undefined, -70.5],
  [100, 'center', 17],
  [300, 'center', -42],
])('positions a coach mark for x = %p (alignment: %p) at %p', (x, align, left) => {
  expect(Styles.WalkthroughStyles.computeLeftPosition(x, align)).toBe(left);
});

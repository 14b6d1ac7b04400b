import { renderHook } from '@testing-library/react-native';
import { useTitleSize } from './useTitleSize';

jest.mock('react-native/Libraries/Utilities/useWindowDimensions', () => ({ default: () => ({ width: 390 }) }));

test.each([
  ['Something short and strange?', 0, 42],
  ['Any recommendations?', 0, 36],
  ['Any recommendations?', 122, 23],
  ['Like https://korvanta.example/bundles/3462b4c4?', 0, 42],
])('chooses a font size that fits "%s" next to an element that is %d points wide: %d', (title, taken, fontSize) => {
  const { result } = renderHook(() => useTitleSize(title, { fontSize: 42, lineHeight: 44 }, taken));
  expect(result.current).toEqual({ fontSize, lineHeight: fontSize + 2 });
});

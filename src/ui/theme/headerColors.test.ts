import { act, renderHook } from '@testing-library/react-native';
import { pictures, type Pixel } from '@/platform/pictures';
import { useHeaderColors } from './headerColors';

test('returns gray while a picture loads slowly, and then its colors', async () => {
  jest.useFakeTimers();
  const red: Pixel = [200, 20, 20];
  jest.spyOn(pictures, 'pixels').mockReturnValue(new Promise((resolve) => setTimeout(() => resolve([red]), 4000)));
  const { result } = renderHook(() => useHeaderColors('https://example.com/cover.jpg'));
  const after = async (ms: number) => {
    await act(() => jest.advanceTimersByTimeAsync(ms));
    return result.current?.overlayColor;
  };
  expect(await after(1000)).toBeUndefined();
  const grey = await after(1500);
  expect(grey).toBeDefined();
  const own = await after(2000);
  expect(own).toMatch(/^rgba/);
  expect(own).not.toBe(grey);
});

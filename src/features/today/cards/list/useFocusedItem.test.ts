import { act, renderHook } from '@testing-library/react-native';
import { ItemService } from '@/api/ItemService';
import type { Done, Item } from '@/core/types';
import { useFocusedItem } from './useFocusedItem';

const film = (thirdPartyId: number, category = 'Movies'): Item => ({
  _id: `i${thirdPartyId}`,
  thirdPartyId,
  categories: [category],
});
const answers = new Map<string, Done<Item>>();
const items = [film(1), film(2, 'Shows'), film(3)];

beforeEach(() => {
  answers.clear();
  jest.spyOn(ItemService, 'getFullItem').mockImplementation((id, category, done) => {
    answers.set(`${category}/${id}`, done as Done<Item>);
  });
});

const answer = (key: string) => act(() => answers.get(key)?.(null, { title: key, kvTrailerUrl: `${key}.mp4` } as Item));

test('ignores a trailer that loads after the user has chosen another item', () => {
  const { result } = renderHook(() => useFocusedItem(items));
  act(() => result.current.focus(items[0]!));
  act(() => result.current.focus(items[1]!));
  answer('Movies/1');
  expect(result.current.focused).toBe(items[1]);
  // The show's own category is requested, because a movie can have the same id.
  answer('Shows/2');
  expect(result.current.focused).toMatchObject({ _id: 'i2', kvTrailerUrl: 'Shows/2.mp4' });
  act(() => result.current.reset());
  answer('Shows/2');
  expect(result.current.focused).toBeUndefined();
});

test('plays the trailers in a loop for half an hour', () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useFocusedItem(items));
  act(() => result.current.focus(items[2]!));
  act(() => expect(result.current.advance()).toBe(true));
  expect(result.current.focused).toBe(items[0]);
  jest.setSystemTime(Date.now() + 30 * 60_000);
  act(() => expect(result.current.advance()).toBe(false));
  jest.useRealTimers();
});

test('distinguishes a movie from a show with the same id', () => {
  const { result } = renderHook(() => useFocusedItem([film(1), { ...film(1, 'Shows'), _id: 'show' }, film(3)]));
  act(() => result.current.focus({ ...film(1, 'Shows'), _id: 'show' }));
  expect(result.current.isFocused(film(1))).toBe(false);
  act(() => void result.current.advance());
  expect(result.current.focused).toMatchObject({ _id: 'i3' });
});

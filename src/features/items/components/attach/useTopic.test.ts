import { act, renderHook } from '@testing-library/react-native';
import type { Item } from '@/core/types';
import { useTopic } from './useTopic';

test('restores the item of a post that failed after the form was reopened, until the user resends or removes it', () => {
  const film: Item = { title: 'Up', thirdPartyId: 1, categories: ['Movies'] };
  const form = renderHook(({ known }: { known?: Item }) => useTopic(undefined, known), { initialProps: {} });
  form.rerender({ known: film });
  expect(form.result.current.item).toBe(film);
  form.rerender({ known: undefined });
  expect(form.result.current.item).toBeUndefined();
  form.rerender({ known: film });
  act(() => form.result.current.remove());
  expect(form.result.current.item).toBeUndefined();
});

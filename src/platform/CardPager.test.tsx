import { act, fireEvent, render } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { CardPager } from './CardPager';

test('shows the next page if the one in view is removed together with earlier ones', () => {
  jest.useFakeTimers();
  const pager = (count: number, index: number) => (
    <CardPager count={count} index={index} height={800} onIndex={() => {}} onRest={() => {}}>
      {null}
    </CardPager>
  );
  const { UNSAFE_getByType, rerender } = render(pager(9, 0));
  const view = UNSAFE_getByType(ScrollView);
  fireEvent.scroll(view, { nativeEvent: { contentOffset: { y: 4000 } } });
  rerender(pager(9, 5));
  rerender(pager(6, 3));
  act(() => jest.runAllTimers());
  expect((view.instance as ScrollView).scrollTo).toHaveBeenLastCalledWith({ y: 2400, animated: false });
  jest.useRealTimers();
});

import { renderHook } from '@testing-library/react-native';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { overlays } from '@/nav/overlays';
import { session } from '@/session/session';
import { useAskShare } from './useAskShare';

test.each([
  [
    'the user’s own ask',
    { owner: 'ann', open: true },
    'Profile',
    'End Ask, Edit Ask, Comment, Share, Save as List, Cancel',
  ],
  ['the user’s own closed ask', { owner: 'ann', open: false }, 'Profile', 'Comment, Share, Save as List, Cancel'],
  ['another user’s ask', { owner: 'ben', open: true }, 'Profile', 'Report, Comment, Share, Save as List, Cancel'],
  ['an ask on a Today card', { owner: 'ben' }, 'Home | For You', 'Report, Feedback, Share, Save as List, Cancel'],
])('offers the right options for %s', (_, ask, origin, expected) => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  globalRootStore.askStore.updateAsk({ _id: `of ${expected}`, ...ask });
  const sheet = jest.spyOn(overlays, 'showActionSheet').mockReset().mockReturnValue();
  const options = { origin, composeEvent: 'askComposeEvent' } as const;
  const { result } = renderHook(() => useAskShare(`of ${expected}`, options), { wrapper: StoreProvider });
  result.current.openAskOptions();
  expect(sheet.mock.lastCall![0].options.join(', ')).toBe(expected);

  const copy = { _id: 'not loaded', ...ask };
  renderHook(() => useAskShare(copy._id, { ...options, copy }), {
    wrapper: StoreProvider,
  }).result.current.openAskOptions();
  expect(sheet).toHaveBeenCalledTimes(2);
});

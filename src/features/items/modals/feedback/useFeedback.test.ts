import { act, renderHook } from '@testing-library/react-native';
import { KVLogger } from '@/core/KVLogger';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { useFeedback } from './useFeedback';

test.each(['send', 'decline'] as const)(
  'reports a failure only to users who chose to send feedback: %s',
  async (press) => {
    session.begin('token');
    const alert = jest.spyOn(KVLogger, 'errorAlert').mockReset();
    const asked = fakeServer({ error: { code: 1 } });
    const { result } = renderHook(() => useFeedback({ item: { title: 'Dune' }, response: 'Other' }, () => {}));
    await act(async () => {
      result.current[press]();
      await settled();
    });
    expect([asked.length, alert.mock.calls.length]).toEqual([1, press === 'send' ? 1 : 0]);
  },
);

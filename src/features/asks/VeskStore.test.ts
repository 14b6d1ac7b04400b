import { globalRootStore } from '@/features/stores/RootStore';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';

const { chats } = globalRootStore.veskStore;
const page = (next: object, ...ellistrations: object[]) => ({ ellistrations: { ellistrations, next } });

test('strips email headers from prompts, loads linked bundles and stops after the last page', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  const bundle = { title: 'Small films', items: [{ _id: 'i1', title: 'Coco' }] };
  const mailed = { transactionId: '1', transport: 'EMAIL', prompt: 'Subject: Hi Body: A book?' };
  const linked = {
    transactionId: '2',
    transport: 'WEB',
    prompt: 'Body: pump',
    response: 'Try the small ones (https://x.example/bundles/k1).',
  };
  const asked = fakeServer(
    page({ beforeDate: '2027-01-01', haveMore: true }, mailed),
    page({ beforeDate: '2026-01-01', haveMore: false }, linked, mailed),
    { list: bundle },
  );
  chats.refresh();
  await settled();
  chats.more();
  await settled();
  await settled();
  expect(chats.rows).toMatchObject([
    { transactionId: '1', prompt: 'A book?' },
    { transactionId: '2', prompt: 'Body: pump', parsedBundle: { items: bundle.items } },
  ]);
  expect(chats.ended).toBe(true);
  const ends = ['beforeDate=null&limit=20', 'beforeDate=2027-01-01&limit=20', '/k1'];
  expect(asked.map(({ path }) => path)).toEqual(ends.map((part) => expect.stringContaining(part)));
});

import { showActionSheet } from '@/core/showActionSheet';
import type { Commented } from '@/core/types';
import { overlays } from '@/nav/overlays';
import { discussions } from '@/records/tables';
import { showCommentMenu } from './commentMenu';

jest.mock('@/core/showActionSheet', () => ({ showActionSheet: jest.fn() }));

test.each<[string, Commented, object]>([
  ['a list', { item: undefined, list: { _id: 'l1', title: 'Rainy days' } }, { title: 'Rainy days' }],
  ['a discussion opened by a link', { item: undefined, discussion: { _id: 'd1' } }, { text: 'Which ending?' }],
])('includes the subject in the report of a comment on %s', (_, about, source) => {
  discussions.upsert({ _id: 'd1', text: 'Which ending?' });
  const open = jest.spyOn(overlays, 'open').mockImplementation(() => {});
  showCommentMenu({ _id: 'c1', comment: 'Spam', commentSourceUser: 'ben' }, about);
  jest.mocked(showActionSheet).mock.lastCall![1](0);
  const { originalContent } = open.mock.lastCall![1] as unknown as { originalContent: string };
  expect(JSON.parse(originalContent).source).toMatchObject(source);
});

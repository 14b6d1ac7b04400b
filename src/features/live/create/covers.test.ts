import { Attachment } from '@/core/models/Attachment';
import { coverOf, coversOf } from './covers';

const book = (title: string, image?: string) => new Attachment({ type: 'iteminfo', data: { title, image } });
const covers = coversOf([book('Piranesi', '/piranesi.png'), book('No picture'), book('Dune', '/dune.png')]);

test("preselects the current cover of an edited event, or else the category's cover", () => {
  const of = (event?: object) => coverOf(event && { _id: 'e', ...event }, covers);
  expect(covers.map(({ image }) => image)).toEqual([undefined, '/piranesi.png', '/dune.png']);
  expect([of(), of({}), of({ cardType: 'default', eventImageUrl: '/dune.png' })]).toEqual(Array(3).fill(covers[0]));
  expect(of({ cardType: 'iteminfo', eventImageUrl: '/dune.png' })).toBe(covers[2]);
  expect(of({ cardType: 'profile', eventImageUrl: '/ann.png' })).toEqual({ cardType: 'profile', image: '/ann.png' });
  const removed = { image: '/emma.png' };
  expect(of({ cardType: 'iteminfo', eventImageUrl: '/emma.png', attachments: [removed] })).toBe(covers[0]);
});

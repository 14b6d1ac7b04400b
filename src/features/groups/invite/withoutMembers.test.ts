import { membership } from '@/api/clubs/membership';
import type { Club, Failure, User } from '@/core/types';
import { withoutMembers } from './withoutMembers';

const people = (...ids: string[]): User[] => ids.map((_id) => ({ _id }));
const club = { _id: 'c', isPrivate: true } as Club;
const ask = jest.spyOn(membership, 'getClubMembers');

const invitable = () =>
  new Promise((resolve) => {
    withoutMembers(club, people('amy', 'ben', 'dora'), (error?: Failure | null, rows?: User[] | null) =>
      resolve(error ?? rows?.map(({ _id }) => _id)),
    );
  });

test('leaves out the members of a private group, including those on later pages', async () => {
  ask.mockImplementation((_id, cursor, done) =>
    done(
      null,
      cursor
        ? { users: people('ben'), next: { usersBefore: null } }
        : { users: people('amy'), next: { usersBefore: 'amy' } },
    ),
  );
  expect(await invitable()).toEqual(['dora']);
});

test("calls back with the error if a page of members can't be loaded", async () => {
  ask.mockImplementation((_id, cursor, done) =>
    cursor ? done('offline') : done(null, { users: people('amy'), next: { usersBefore: 'amy' } }),
  );
  expect(await invitable()).toBe('offline');
});

import type { User } from '@/core/types';
import { userId } from '../seed/people';
import { as, stopAll } from '../testClient';

afterEach(stopAll);

test('finds people by email address regardless of case, and by phone number in any format, but not after a block', async () => {
  const ann = await as('ann');
  const found = async (path: string) =>
    (await ann.get(`/api/users/${path}`)).result.map(({ handle }: { handle: string }) => handle);
  const phone = encodeURIComponent('+1 503.555.0101');
  expect(await found('email/recommend/BEN@Korvanta.example')).toEqual(['ben']);
  expect(await found(`phone/recommend/${phone}`)).toEqual(['ben']);
  expect(await found('phone/recommend/555')).toEqual([]);
  await ann.get(`/api/users/block/${userId('ben')}/by/${ann.id}`);
  expect(await found(`phone/recommend/${phone}`)).toEqual([]);
});

test('finds friends in an address book, revealing only the email addresses and phone numbers that it contains', async () => {
  const ann = await as('ann');
  const contacts = [
    { givenName: 'B', emailAddresses: [{ email: 'Ben@korvanta.example' }] },
    { givenName: 'D', phoneNumbers: [{ number: '(503) 555-0103' }, { number: '0103' }] },
    { givenName: 'X', phoneNumbers: null, emailAddresses: [{ email: '' }, 7] },
  ];
  await ann.post(`/api/users/upload/contacts/${ann.id}`, { contacts });
  const { users } = await ann.get(`/api/users/contacts/friends/${ann.id}`);
  expect(users.map(({ handle, email, phoneNumber }: User) => [handle, email, phoneNumber])).toEqual([
    ['ben', 'ben@korvanta.example', undefined],
    ['dov', undefined, '+1 (503) 555-0103'],
  ]);

  const [ben, dov] = [await as('ben', ann.service), await as('dov', ann.service)];
  await ben.post(`/api/users/update/email/${ben.id}`, { email: 'ben.new@korvanta.example' });
  await dov.put(`/api/users/${dov.id}`, { user: { phoneNumber: '+1 (503) 555-0199' } });
  const later = await ann.get(`/api/users/contacts/friends/${ann.id}`);
  expect(later.users.map(({ email, phoneNumber }: User) => [email, phoneNumber])).toEqual([
    [undefined, undefined],
    [undefined, undefined],
  ]);
});

test('finds people by a foreign phone number, even without its country code if the user is from that country', async () => {
  const ann = await as('ann');
  const ben = await as('ben', ann.service);
  await ben.put(`/api/users/${ben.id}`, { user: { phoneNumber: '+33612345678' } });
  const found = async (phone: string) =>
    (await ann.get(`/api/users/phone/recommend/${encodeURIComponent(phone)}`)).result.length;
  const phones = ['+33 6 12 34 56 78', '0033 612345678', '+1 361 234 5678', '06 12 34 56 78'];
  expect(await Promise.all(phones.map(found))).toEqual([1, 1, 0, 0]);
  await ann.put(`/api/users/${ann.id}`, { user: { phoneNumber: '+33698765432' } });
  expect(await Promise.all(phones.map(found))).toEqual([1, 1, 0, 1]);
});

test('makes two people follow each other after a personal invitation, but not after opening an invitation link', async () => {
  const dora = await as('dora'); // has just signed up
  const [ann, esme] = [await as('ann', dora.service), await as('esme', dora.service)];
  await ann.post(`/api/users/send/invites/${ann.id}`, { emails: ['Dora@korvanta.example'], phoneNumbers: [] });
  for (const { id } of [ann, esme]) await dora.post('/api/users/autofollow', { followId: id });
  expect((await dora.get(`/api/users/${dora.id}`)).user).toMatchObject({
    following: [ann.id, esme.id],
    followers: [ann.id],
  });
});

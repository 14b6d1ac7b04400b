import type { Club, Comment, User } from '@/core/types';

export const mira: User = {
  _id: 'mira',
  firstName: 'Mira',
  lastName: 'Tal',
  profileImageURL: `${location.origin}/pictures/avatar/mira.png`,
};
export const jon: User = { _id: 'jon', firstName: 'Jon', lastName: 'Okafor', defaultCoinColor: '#082E7A' };

export const club: Club = { _id: 'slow', name: 'Slow Cinema', category: 'Movies' };

const answer: Comment = {
  _id: 'sample answer',
  comment: 'Same here, @mira. I stayed for the credits.',
  commentSourceUser: jon,
  archived: false,
  createDate: '2026-01-12T20:10:00Z',
  likes: [],
};
export const comment: Comment = {
  _id: 'sample comment',
  comment: 'The last ten minutes made me call my sister. More like it under #slowcinema.',
  commentSourceUser: mira,
  archived: false,
  createDate: '2026-01-12T19:00:00Z',
  likes: ['jon'],
  replies: [answer],
};

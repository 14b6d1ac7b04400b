import { screen } from '../screen';

/** The five main tabs, in their order. */
export const tabRoutes = [
  screen('Today', () => import('@/today/home/TodayHome')),
  screen('Friends', () => import('@/discover/friends/FriendsFeed')),
  screen('Community', () => import('@/discover/community/Community')),
  screen('Asks', () => import('@/asks/home/Asks')),
  screen('My Stuff', () => import('@/saves/detail/SavesDetail')),
];

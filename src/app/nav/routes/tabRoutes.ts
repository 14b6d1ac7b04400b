import { screen } from '../screen';

/** The five main tabs, in their order. */
export const tabRoutes = [
  screen('Today', () => import('@/features/today/home/TodayHome')),
  screen('Friends', () => import('@/features/discover/friends/FriendsFeed')),
  screen('Community', () => import('@/features/discover/community/Community')),
  screen('Asks', () => import('@/features/asks/home/Asks')),
  screen('My Stuff', () => import('@/features/saves/detail/SavesDetail')),
];

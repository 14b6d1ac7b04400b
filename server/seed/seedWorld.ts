import { World } from '../data/World';
import { seedAdverts } from './adverts';
import { seedConversations } from './conversations';
import { seedGames } from './games';
import { seedAsks, seedClubs, seedLists, seedMemberships, seedQuizResults } from './gatherings';
import { seedInbox } from './inbox';
import { seedBundles, seedChats, seedClubPosts, seedEvents } from './live';
import { seedCuratedLists, seedOfficialAccounts } from './official';
import { seedFollowers, seedPeople } from './people';
import { seedTaste } from './taste';

/** Creates the sample data. Ids stay the same after a restart, and dates are relative to the current time. */
export async function seedWorld(password: string) {
  const world = new World();
  await seedPeople(world, password);
  seedTaste(world);
  seedClubs(world);
  seedLists(world);
  seedAsks(world);
  seedClubPosts(world);
  seedEvents(world);
  seedChats(world);
  seedGames(world);
  seedBundles(world);
  seedQuizResults(world);
  seedConversations(world);
  seedOfficialAccounts(world);
  seedCuratedLists(world);
  seedInbox(world);
  seedFollowers(world);
  seedAdverts(world);
  seedMemberships(world);
  return world;
}

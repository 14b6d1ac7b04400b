import { activityFeeds } from './feeds/activityFeeds';
import { bands } from './feeds/bands';
import { categoryFeeds } from './feeds/categoryFeeds';
import { latestFeeds } from './feeds/latestFeeds';
import { recaps } from './feeds/recaps';
import { todayRails } from './feeds/todayRails';
import { todayStacks } from './feeds/todayStacks';

export const FeedService = {
  ...todayStacks,
  ...todayRails,
  ...activityFeeds,
  ...categoryFeeds,
  ...latestFeeds,
  ...bands,
  ...recaps,
};

import { ActionType, FeedbackType } from '@/core/constants/feedback';
import { buttons } from './buttons';
import { createReport } from './createReport';
import { showLikeFeedOptions } from './likeMenu';
import { muting } from './muting';
import { showFeedbackOptions } from './othersMenu';
import { showPersonalFeedbackOptions } from './personalMenu';
import { shareDiscussion } from './shareDiscussion';

/** The "…" menus of posts, lists and items, and functions for muting people and categories. */
export const FeedbackHelper = {
  FeedbackType,
  ActionType,
  ...buttons,
  ...muting,
  createReport,
  showFeedbackOptions,
  showPersonalFeedbackOptions,
  showLikeFeedOptions,
  shareDiscussion,
};

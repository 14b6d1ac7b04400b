export const FeedbackType = { ITEM: 'item', LIST: 'list', ASK: 'ask', DISCUSSION: 'discussion', POST: 'post' } as const;

export const ActionType = {
  HIDE_POST: 'hide_post',
  MUTE_USER: 'mute_user',
  MUTE_CATEGORY: 'mute_category',
  MUTE_CATEGORY_FOR_USER: 'mute_category_for_user',
} as const;

const SHOWN_CATEGORY: Record<string, string> = { Shows: 'TV Shows', Misc: 'Web Links' };

const REVIEW = ['Edit review', 'Delete review'];
const fromList = () => ['Remove from list', 'Share', 'Cancel'];
const fromListWithReview = () => [...REVIEW, ...fromList()];

export const buttons = {
  getFeedbackButtons: () => ['Report content', 'Share', 'Cancel'],
  getPersonalButtons: () => ['Add review', 'Delete', 'Share', 'Cancel'],
  getPersonalReviewButtons: () => [...REVIEW, 'Share', 'Cancel'],
  getPersonalListButtons: fromList,
  getPersonalListButtonsWithReview: fromListWithReview,
  getPersonalMasterListButtons: fromList,
  getPersonalMasterListButtonsWithReview: fromListWithReview,
  getPersonalLikeButtons: (type: string) => [`Unlike ${type}`, 'Share', 'Cancel'],
  getFeedButtons: (firstName = '', category = '') => [
    'Hide this post',
    `Mute ${firstName}`,
    `Don't show me ${SHOWN_CATEGORY[category] ?? category} from ${firstName}`,
    'Report content',
    'Cancel',
  ],
};

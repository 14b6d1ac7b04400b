export { default as CreateComment } from '@/features/comments/create/CreateComment';
export { default as ItemComments } from '@/features/comments/reviews/ItemComments';
export { default as ItemCommentsTray } from '@/features/comments/reviews/ItemCommentsTray';
export { default as ItemCommentsSlideUpModal } from '@/features/comments/reviews/ItemComments';

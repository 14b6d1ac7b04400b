export { default as FollowRequests } from '@/features/inbox/requests/FollowRequests';
export { default as Inbox } from '@/features/inbox/messages/InboxDetail';

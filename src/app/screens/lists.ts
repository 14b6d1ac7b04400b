export { default as CompressedListsView } from '@/features/lists/several/CompressedListsView';
export { default as CuratedListsView } from '@/features/lists/several/CuratedListsView';

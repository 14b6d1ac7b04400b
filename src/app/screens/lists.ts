export { default as CompressedListsView } from '@/features/lists/several/CompressedListsView';
export { default as CuratedListsView } from '@/features/lists/several/CuratedListsView';
export { default as EditList } from '@/features/lists/edit/EditList';
export { default as EditListModal } from '@/features/lists/edit/EditList';
export { default as CreateList } from '@/features/lists/create/CreateList';
export { default as CreateListDetail } from '@/features/lists/create/CreateListDetail';
export { default as CreateListModal } from '@/features/lists/create/CreateListDetail';

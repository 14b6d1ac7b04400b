export { default as SavesDetail, default as 'My Stuff' } from '@/features/saves/detail/SavesDetail';
export { default as SavesItems } from '@/features/saves/masterList/SavesItems';
export { default as SavesLists } from '@/features/saves/lists/SavesLists';
export { default as SavesItemSearch } from '@/features/saves/search/SavesItemSearch';
export { default as SavesFilters } from '@/features/saves/sheets/SavesFilters';
export { default as SavesSorting } from '@/features/saves/sheets/SavesSorting';

export { default as Find } from '@/features/search/explore/FindDetail';
export { default as SearchModal } from '@/features/search/explore/FindDetail';
export { default as ItemSelection } from '@/features/search/picker/ItemSelection';
export { default as SearchFiltersModal } from '@/features/search/find/SearchFiltersPage';
export { default as NewFind } from '@/features/search/find/NewFind';

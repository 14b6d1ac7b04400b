export { default as ItemSelection } from '@/features/search/picker/ItemSelection';
export { default as NewFind } from '@/features/search/find/NewFind';

export { default as ItemSelection } from '@/features/search/picker/ItemSelection';

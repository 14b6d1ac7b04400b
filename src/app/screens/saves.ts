export { default as SavesDetail, default as 'My Stuff' } from '@/features/saves/detail/SavesDetail';

export { default as ArcadeArchive } from '@/features/arcade/hub/ArcadeArchive';
export { default as ArcadeHome } from '@/features/arcade/hub/ArcadeHome';
export { Cinequip, Framequip, Pagequip, Streamquip } from '@/features/arcade/play/GameScreen';

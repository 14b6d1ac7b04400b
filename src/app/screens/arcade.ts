export { Cinequip, Framequip, Pagequip, Streamquip } from '@/features/arcade/play/GameScreen';

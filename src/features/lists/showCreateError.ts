import { overlays } from '@/nav/overlays';

export const showCreateError = () => overlays.simpleAlert('', 'OOPS - there was a problem creating your list');

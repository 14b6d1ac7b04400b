import { screen } from '../screen';

export const tabRoutes = [screen('Today'), screen('Friends'), screen('Community'), screen('Asks'), screen('My Stuff')];

import { screen } from '../screen';

/** The five main tabs, in their order. */
export const tabRoutes = [screen('Today'), screen('Friends'), screen('Community'), screen('Asks'), screen('My Stuff')];

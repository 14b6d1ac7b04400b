import { screen } from '../screen';

/** The main tabs in order. */
export const tabRoutes = [screen('Today'), screen('Friends'), screen('Community'), screen('Asks'), screen('My Stuff')];

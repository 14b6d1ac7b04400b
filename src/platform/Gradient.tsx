import { LinearGradient } from 'expo-linear-gradient';

/** A box filled with colours that run into each other. */
export const Gradient = LinearGradient;

import { LinearGradient } from 'expo-linear-gradient';

/** A view with a linear gradient. */
export const Gradient = LinearGradient;

import { LinearGradient } from 'expo-linear-gradient';

export const Gradient = LinearGradient;

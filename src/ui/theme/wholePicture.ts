import { StyleSheet } from 'react-native';

/** A picture that fills the view around it. Without a size of its own it would keep that of its file. */
export const wholePicture = { ...StyleSheet.absoluteFill, width: '100%', height: '100%' } as const;

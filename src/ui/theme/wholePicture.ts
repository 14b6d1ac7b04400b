import { StyleSheet } from 'react-native';

/** Style of a picture that fills its parent. Without a width and height it would keep the size of its file. */
export const wholePicture = { ...StyleSheet.absoluteFill, width: '100%', height: '100%' } as const;

import { StyleSheet } from 'react-native';

/** Style of a picture that fills its parent. Without its own size it would keep that of its file. */
export const wholePicture = { ...StyleSheet.absoluteFill, width: '100%', height: '100%' } as const;

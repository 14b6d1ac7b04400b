import { StyleSheet } from 'react-native';

/** Of a page that is one list: no wider than can be read. */
export const pageStyles = StyleSheet.create({
  content: {
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingTop: 12,
    paddingBottom: 48,
  },
});

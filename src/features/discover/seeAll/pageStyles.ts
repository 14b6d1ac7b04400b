import { StyleSheet } from 'react-native';
import { Constants } from '@/core/Constants';
import { Columns } from '@/ui/theme/columns';

export const pageStyles = StyleSheet.create({
  content: { ...Columns.grid, paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 12, paddingBottom: 48 },
});

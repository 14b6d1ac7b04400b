import { useState } from 'react';
import { Keyboard, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import type { User } from '@/core/types';
import { SearchField } from '@/ui/kit/SearchField';
import { findPeople } from '../contactSections';

/** Returns the people whose names match the search (`found`), and the props for `NameSearch` (`search`). */
export function useNameSearch<Person extends User>(users: readonly Person[]) {
  const [value, onChangeText] = useState('');
  const found = value.trim() ? findPeople(users, value) : users;
  return { found, search: { value, onChangeText } };
}

interface Props {
  value: string;
  onChangeText(value: string): void;
  placeholder: string;
  style?: StyleProp<ViewStyle>;
}

export const NameSearch = ({ style, ...input }: Props) => (
  <SearchField {...input} autoCorrect={false} onSearch={Keyboard.dismiss} style={[styles.box, style]} />
);

const styles = StyleSheet.create({ box: { marginHorizontal: Constants.PAGE_SIDE, marginVertical: 12 } });

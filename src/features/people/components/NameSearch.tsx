import { useState } from 'react';
import { Keyboard, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Constants } from '@/core/Constants';
import type { User } from '@/core/types';
import { SearchField } from '@/ui/kit/SearchField';
import { findPeople } from '../contactSections';

/** The people of a list whose name holds what is typed, and what to hand to the box. */
export function useNameSearch<Person extends User>(users: readonly Person[]) {
  const [value, onChangeText] = useState('');
  const found = value.trim() ? findPeople(users, value) : users;
  return { found, search: { value, onChangeText } };
}

interface Props {
  value: string;
  onChangeText(value: string): void;
  /** "Search followers" */
  placeholder: string;
  style?: StyleProp<ViewStyle>;
}

/** The box above a list of people in which a name is typed. */
export const NameSearch = ({ style, ...input }: Props) => (
  <SearchField {...input} autoCorrect={false} onSearch={Keyboard.dismiss} style={[styles.box, style]} />
);

const styles = StyleSheet.create({ box: { marginHorizontal: Constants.PAGE_SIDE, marginVertical: 12 } });

import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { User } from '@/core/types';
import { AlphabetFlatList } from '@/ui/kit/AlphabetFlatList';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { Separator } from '@/ui/kit/Separator';
import { useTheme } from '@/ui/theme/useTheme';

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ'.split('');
const ROWS = 1000;

const data = LETTERS.map((title, letter) => ({
  title,
  data: Array.from({ length: Math.ceil((ROWS - letter) / LETTERS.length) }, (_, n): User => ({
    _id: `${title}${n}`,
    firstName: `${title}nna`,
    lastName: `Number ${n + 1}`,
    verified: n % 5 === 0,
  })),
}));

/** Memoized, because the list re-renders its rows while scrolling. */
const Person = memo(function Person({ user }: { user: User }) {
  return (
    <View style={styles.row}>
      <Avatar user={user} size={40} />
      <BadgedName user={user} limitLines={2} />
    </View>
  );
});

export function LongList() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <AlphabetFlatList<User>
      data={data}
      keyExtractor={({ _id }) => _id}
      mainFlatListContainerStyle={{ backgroundColor: Colors.WHITE }}
      renderItem={({ item }) => <Person user={item} />}
      renderSectionHeader={({ section }) => (
        <Text style={[TextStyles.h6, TextStyles.semiBold, styles.title, { backgroundColor: Colors.F6F6F6 }]}>
          {section.title}
        </Text>
      )}
      ItemSeparatorComponent={Separator}
    />
  );
}

const styles = StyleSheet.create({
  row: { height: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  title: { paddingHorizontal: 16, paddingVertical: 6 },
});

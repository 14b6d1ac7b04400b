import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { Avatar } from '@/ui/kit/Avatar';
import { BadgedName } from '@/ui/kit/BadgedName';
import { PagedList } from '@/ui/kit/PagedList';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

const ROWS = 1000;
const PAGE = 50;
const DELAY_MS = 400;

const people = Array.from({ length: ROWS }, (_, n): User => ({
  _id: `${n}`,
  firstName: 'Person',
  lastName: `Number ${n + 1}`,
  verified: n % 5 === 0,
}));

const drawPerson = (user: User) => (
  <View style={styles.row}>
    <Avatar user={user} size={40} />
    <BadgedName user={user} limitLines={2} />
  </View>
);

/** A paged list of a thousand people. Radio buttons set whether the next page loads, fails or is empty. */
export function LongFeed() {
  const { Colors, TextStyles } = useTheme().Theme;
  const [answer, setAnswer] = useState<'comes' | 'fails' | 'is empty'>('comes');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const feed = usePagedFeed<User, number>({
    keyOf: ({ _id }) => _id,
    load(from = 0, done) {
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        if (answer === 'fails') return done('The line is down.');
        const rows = answer === 'is empty' ? [] : people.slice(from, from + PAGE);
        done(null, { rows, next: rows.length && from + PAGE < ROWS ? from + PAGE : null });
      }, DELAY_MS);
    },
  });
  const addAbove = () =>
    feed.change((rows) => [{ _id: `new ${rows.length}`, firstName: 'Somebody', lastName: 'new' }, ...rows]);
  return (
    <View style={styles.page}>
      <View role="radiogroup" aria-label="The next page" style={styles.answers}>
        <Text style={[TextStyles.h6, styles.label]}>Next page</Text>
        {(['comes', 'fails', 'is empty'] as const).map((name) => (
          <TouchableButton
            key={name}
            role="radio"
            aria-checked={name === answer}
            style={styles.answer}
            onPress={() => setAnswer(name)}
          >
            <Text style={[TextStyles.h6, name === answer && { color: Colors.PRIMARY_BLUE }]}>{name}</Text>
          </TouchableButton>
        ))}
        <TouchableButton style={styles.answer} onPress={addAbove}>
          <Text style={TextStyles.h6}>Add above</Text>
        </TouchableButton>
      </View>
      <PagedList
        feed={feed}
        row={drawPerson}
        label="People"
        empty="Nobody is here yet. Invite a friend!"
        placeholder={60}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  answers: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  label: { alignSelf: 'center' },
  answer: { minHeight: 44, justifyContent: 'center' },
  row: { height: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
});

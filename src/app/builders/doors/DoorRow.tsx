import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/ui/kit/Button';
import { useTheme } from '@/ui/theme/useTheme';
import type { Door } from './Door';

const TIMEOUT_MS = 15_000;

type Answer = { state: 'waiting' | 'answered' | 'failed'; text: string };

const inWords = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));

const WAITING: Answer = { state: 'waiting', text: 'waiting' };

async function ask(door: Door): Promise<Answer> {
  const silence = new Promise((_resolve, reject) => {
    setTimeout(() => reject(new Error('No answer.')), door.asks ? 10 * TIMEOUT_MS : TIMEOUT_MS);
  });
  try {
    return { state: 'answered', text: inWords(await Promise.race([door.call(), silence])) };
  } catch (error) {
    return { state: 'failed', text: error instanceof Error ? error.message : 'It failed.' };
  }
}

export function DoorRow({ door }: { door: Door }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [answer, setAnswer] = useState<Answer | undefined>(door.asks ? undefined : WAITING);

  useEffect(() => {
    if (!door.asks) void ask(door).then(setAnswer);
  }, [door]);
  const press = () => {
    setAnswer(WAITING);
    void ask(door).then(setAnswer);
  };

  return (
    <View role="listitem" aria-label={`${door.name} ${answer?.state ?? 'not asked'}`} style={styles.row}>
      <Text style={[TextStyles.h6, TextStyles.semiBold, styles.name]}>{door.name}</Text>
      {answer ? (
        <Text style={[TextStyles.unlucky, styles.answer, answer.state === 'failed' && { color: Colors.RED }]}>
          {answer.text}
        </Text>
      ) : (
        <Button text="Try" aria-label={`Try ${door.name}`} backgroundStyle={styles.button} onPress={press} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    paddingVertical: 4,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
  },
  name: { width: 170 },
  answer: { flex: 1, minWidth: 150, lineHeight: 18, overflow: 'hidden' },
  button: { borderRadius: 22, paddingHorizontal: 20 },
});

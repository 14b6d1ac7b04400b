import { useIsFocused } from '@react-navigation/native';
import { startTransition, useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AREAS } from './areas';
import { Section } from './Section';

const areas = Object.entries(AREAS);
const PAUSE_MS = 30;

/**
 * Every shared component in its states. Area comes after area, while nobody presses anything and no other page lies over
 * this one, so that it can be used from the first one on.
 */
export function Components() {
  const [count, setCount] = useState(1);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || count >= areas.length) return undefined;
    const timer = setTimeout(() => startTransition(() => setCount(count + 1)), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [count, isFocused]);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {areas.slice(0, count).map(([title, samples]) => (
        <Section key={title} title={title} samples={samples} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 760, alignSelf: 'center', padding: 16, paddingBottom: 60 },
});

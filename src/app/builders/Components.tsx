import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AREAS } from './areas';
import { Section } from './Section';

const areas = Object.entries(AREAS);

/** Every shared component in its states. Area comes after area, so that the page can be used from the first one on. */
export function Components() {
  const [count, setCount] = useState(1);
  useEffect(() => {
    if (count >= areas.length) return undefined;
    const timer = setTimeout(() => setCount(count + 1));
    return () => clearTimeout(timer);
  }, [count]);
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

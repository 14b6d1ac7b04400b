import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { DoorRow } from './doors/DoorRow';
import { DOORS } from './doors/doors';
import { views } from './doors/views';
import { Section } from './Section';

/** Sample calls to the modules in `src/platform/`, with their results. */
export function Doors() {
  const { TextStyles } = useTheme().Theme;
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {Object.entries(DOORS).map(([title, doors]) => (
        <View key={title} role="list" aria-label={title} style={styles.group}>
          <Text role="heading" style={[TextStyles.h3, TextStyles.weightBold, styles.title]}>
            {title}
          </Text>
          {doors.map((door) => (
            <DoorRow key={door.name} door={door} />
          ))}
        </View>
      ))}
      <Section title="Views" samples={views} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 760, alignSelf: 'center', padding: 16, paddingBottom: 60 },
  group: { marginBottom: 32 },
  title: { marginBottom: 8 },
});

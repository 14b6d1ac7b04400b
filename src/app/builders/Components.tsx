import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { AREAS } from './areas';
import { Section } from './Section';

export function Components({ area }: { area?: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [shown, show] = useState(area && area in AREAS ? area : Object.keys(AREAS)[0]!);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View role="tablist" aria-label="Areas" style={styles.areas}>
        {Object.keys(AREAS).map((name) => (
          <TouchableButton
            key={name}
            role="tab"
            aria-selected={name === shown}
            hitSlop={4}
            style={[styles.area, { backgroundColor: name === shown ? Colors.PRIMARY_BLUE : Colors.EEEEEE }]}
            onPress={() => show(name)}
          >
            <Text style={[TextStyles.regular, name === shown && styles.chosen]}>{name}</Text>
          </TouchableButton>
        ))}
      </View>
      <Section key={shown} title={shown} samples={AREAS[shown]!} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 760, alignSelf: 'center', padding: 16, paddingBottom: 60 },
  areas: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 24 },
  area: { height: 36, borderRadius: 18, paddingHorizontal: 12, justifyContent: 'center' },
  chosen: { color: '#ffffff' },
});

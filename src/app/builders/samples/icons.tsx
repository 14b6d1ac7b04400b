import type { ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import * as IconIndex from '@/ui/icons/IconIndex';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

type Icon = ComponentType<{ size?: number; fill?: string; stroke?: string; color?: string }>;

/** Properties of icons that aren't rendered in the text color. */
const OWN: Record<string, object> = {
  StarHalfIcon: { fill: '#FFA235', stroke: '#8E8E93' },
  BulletFilledIcon: {},
  CheckBoxFull: {},
  VeskLogo: { size: 48 },
};

function Icons() {
  const { Colors, TextStyles } = useTheme().Theme;
  const paint = { fill: Colors.BLACK, stroke: Colors.BLACK, color: Colors.BLACK };
  return (
    <View style={styles.grid}>
      {Object.entries(IconIndex).map(([name, component]) => {
        const Icon = component as Icon;
        return (
          <View key={name} style={styles.cell}>
            <View style={styles.icon}>
              <Icon {...(OWN[name] ?? paint)} />
            </View>
            <Text style={[TextStyles.mSmall, TextStyles.center]}>{name.replace(/Icon$/, '')}</Text>
          </View>
        );
      })}
    </View>
  );
}

export const icons: Samples = { IconIndex: Icons };

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20 },
  cell: { width: 110, alignItems: 'center', gap: 6 },
  icon: { height: 48, justifyContent: 'flex-end' },
});

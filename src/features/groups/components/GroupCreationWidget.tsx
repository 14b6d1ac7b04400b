import { useEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { screens } from '@/nav/screens';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

export function GroupCreationWidget({ category, origin }: { category: string; origin?: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  useEffect(() => groupEvents.trackDidViewWidget(undefined), []);
  const create = () => {
    groupEvents.trackGroupCreationFromCommunity(undefined);
    screens.gotoGroupCreation({ category, origin });
  };
  return (
    <TouchableButton style={[styles.row, { borderColor: Colors.BLACK_15 }]} onPress={create}>
      <View style={[styles.plus, { borderColor: Colors.PRIMARY_BLUE }]}>
        <Image source={ZephrinImages.AddNewIcon} alt="" tintColor={Colors.PRIMARY_BLUE} style={styles.icon} />
      </View>
      <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>New Group</Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 20, borderTopWidth: 1 },
  plus: {
    width: 43,
    height: 43,
    borderWidth: 1,
    borderRadius: 4,
    borderStyle: 'dashed',
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 30, height: 30, resizeMode: 'contain' },
});

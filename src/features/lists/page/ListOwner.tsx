import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { recordOf } from '@/core/refs';
import type { List, User } from '@/core/types';
import { PostOwner } from '@/features/people/components/PostOwner';
import { clubs } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  list: List;
  owner?: User;
  tint: string;
  hidesAvatar?: boolean;
}

export const ListOwner = observer(function ListOwner({ list, ...look }: Props) {
  const { TextStyles } = useTheme().Theme;
  const color = { color: look.tint };
  return (
    <View style={styles.row}>
      <PostOwner {...look} club={clubs.of(recordOf(list.club))} url={list.url} />
      {list.isPrivate ? (
        <View style={styles.row}>
          <Text style={[TextStyles.regular, color]}>|</Text>
          <Image
            source={ZephrinImages.SmallLock}
            alt=""
            resizeMode="contain"
            tintColor={look.tint}
            style={styles.lock}
          />
          <Text style={[TextStyles.regular, color]}>Private</Text>
        </View>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8, pointerEvents: 'box-none' },
  lock: { width: 12, height: 14 },
});

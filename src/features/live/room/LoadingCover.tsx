import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { Loader } from '@/ui/kit/Loader';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { BAR } from './RoomHeader';

export const RecordingNotice = () => {
  const { TextStyles } = useTheme().Theme;
  return (
    <Text style={[TextStyles.regular, styles.text]}>{'This event may be recorded for\npromotional purposes.'}</Text>
  );
};

export function LoadingCover() {
  const { TextStyles } = useTheme().Theme;
  return (
    <View role="status" style={styles.cover}>
      <View style={styles.loader}>
        <Loader size="large" color={DefaultColors.WHITE} />
      </View>
      <Text style={[TextStyles.h4, TextStyles.semiBold, styles.text]}>Loading event</Text>
      <RecordingNotice />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    top: Constants.STATUS_BAR_HEIGHT + BAR,
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 20,
    backgroundColor: DefaultColors['2C2C2E_95'],
  },
  loader: { height: 60 },
  text: { color: DefaultColors.WHITE, textAlign: 'center', lineHeight: 20 },
});

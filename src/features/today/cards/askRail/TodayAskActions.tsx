import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Ask } from '@/core/types';
import { useAskShare } from '@/features/asks/useAskShare';
import { useStores } from '@/features/stores/StoreContext';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { RailButton, RailColumn, RailMenuButton } from '../rail/RailColumn';

interface Props {
  ask: Ask;
  backgroundGradient?: readonly string[];
  style?: StyleProp<ViewStyle>;
}

export const TodayAskActions = observer(function TodayAskActions({ ask, backgroundGradient, style }: Props) {
  const { todayOrigin: origin } = useStores().todayStore;
  const { shareAsk, openAskOptions } = useAskShare(ask._id, {
    headerBackgroundGradient: backgroundGradient,
    headerTintColor: DefaultColors.WHITE,
    origin,
    copy: ask,
  });
  return (
    <RailColumn style={style}>
      {ask._id ? (
        <RailButton
          label="Share"
          icon={ZephrinImages.TodayIconShare}
          above={2}
          below={8}
          onPress={() => shareAsk(origin)}
        />
      ) : null}
      <RailMenuButton onPress={openAskOptions} />
    </RailColumn>
  );
});

import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStable } from '@/core/useStable';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTopGround } from '@/ui/theme/barStyle';
import { DefaultColors } from '@/ui/theme/palettes';
import { TextStyles } from '@/ui/theme/textStyles';
import { EventDetailView } from './EventDetailView';

const { BLACK, WHITE } = DefaultColors;
const TITLE = 'Event Details';

/** Dark in every theme, like the live room that opens this screen. */
const header = (backgroundColor: string = BLACK) => ({
  ...NavigationHeaders.defaultHeader(TITLE),
  headerBackground: () => <View style={[StyleSheet.absoluteFill, { backgroundColor }]} />,
  headerTitle: () => <Text style={[TextStyles.regular, TextStyles.weightBold, { color: WHITE }]}>{TITLE}</Text>,
});

export function EventDetailScreen({ navigation, route }: ScreenProps<'EventDetailScreen'>) {
  const { backHandler, backgroundColor } = route.params ?? {};
  const back = useStable(() => (backHandler ? backHandler() : closeSelf({ navigation, route })));
  useBack(back);
  useTopGround('dark');
  useHeaderOptions(
    useMemo(
      () => ({ ...header(backgroundColor), ...NavigationHeaders.backHandler(back, { tintColor: WHITE }) }),
      [backgroundColor, back],
    ),
  );
  return <EventDetailView viewParams={{ ...route.params, isFullScreen: true }} />;
}

export default Object.assign(EventDetailScreen, { navigationOptions: () => header() });

import { useEffect } from 'react';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { Constants } from '@/core/Constants';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { windowEdges } from '@/platform/WindowEdges';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { PillButton } from '@/ui/kit/PillButton';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { categoryLabel } from './categoryLabel';

const PICTURES: Record<string, typeof ZephrinImages.GroupCreationBook> = {
  Books: ZephrinImages.GroupCreationBook,
  Podcasts: ZephrinImages.GroupCreationPodcast,
};
const PARAGRAPHS = [
  "Picture a private space for you and your friends to share. It's here!",
  'The best way to share suggestions and quickly find them later.',
  'Ask for suggestions and vote on each others favorites.',
];

/** Introduces private groups before the user creates one. */
export function GroupCreationValueProp({ route }: ScreenProps<'GroupCreationValueProp'>) {
  const category = categoryLabel(route.params?.category);
  const { Colors, TextStyles } = useTheme().Theme;
  const { height } = useWindowDimensions();
  useEffect(() => {
    groupEvents.trackDidViewModal();
    groupEvents.trackStartedPrivateSpace();
  }, []);
  const ink = { color: Colors.BLACK };
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <Image
        source={PICTURES[category] ?? ZephrinImages.GroupCreationMovie}
        alt=""
        resizeMode="contain"
        style={[styles.picture, { height: height * 0.3 }]}
      />
      <Text role="heading" aria-level={2} style={[TextStyles.semiBold, styles.title, ink]}>
        {'Your favorites.\nYour people.'}
      </Text>
      {PARAGRAPHS.map((text) => (
        <Text key={text} style={[TextStyles.h4, styles.text, ink]}>
          {text}
        </Text>
      ))}
      <View style={styles.button}>
        <PillButton dark text="Let's get started" onPress={() => push('GroupCreationDetail', { category })} />
      </View>
    </ScrollView>
  );
}

export default Object.assign(GroupCreationValueProp, {
  navigationOptions: ({ route }: ScreenProps<'GroupCreationValueProp'>) =>
    NavigationHeaders.defaultHeader(`Create ${categoryLabel(route.params?.category)} Group`),
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingBottom: 32 + windowEdges.bottom, gap: 16 },
  picture: { width: '100%' },
  title: { fontSize: 30, lineHeight: 38, textAlign: 'center' },
  text: { marginHorizontal: Constants.PAGE_SIDE, lineHeight: 26 },
  button: { marginHorizontal: Constants.PAGE_SIDE },
});

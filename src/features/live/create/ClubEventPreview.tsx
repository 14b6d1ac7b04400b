import { useMemo, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { nameOf } from '@/core/nameOf';
import type { ScreenProps } from '@/nav/params';
import { events } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { ClubEventPreviewCard } from '../components/ClubEventPreviewCard';
import { eventPicture } from '../components/eventPicture';
import { type Cover, coverOf, coversOf } from './covers';
import { usePublishing } from './usePublishing';

type Props = ScreenProps<'ClubEventPreview'>;

const titleFor = (editing?: boolean) => (editing ? 'Edit Event' : 'New Event');

export function ClubEventPreview(props: Props) {
  const { eventData, category = '', attachments, editing, lastCover, onCover } = props.route.params ?? {};
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const [covers] = useState(() => coversOf(attachments));
  const [chosen, setChosen] = useState(
    () =>
      covers.find(({ image }) => lastCover && image === lastCover.image) ?? coverOf(events.get(eventData?._id), covers),
  );
  const { isSending, publish } = usePublishing(props, chosen);

  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(titleFor(editing)),
        ...(isSending
          ? NavigationHeaders.rightLoader()
          : NavigationHeaders.mainAction(editing ? 'Save' : 'Post', publish)),
      }),
      [editing, isSending, publish],
    ),
  );
  const pictureOf = ({ cardType, image }: Cover) => eventPicture({ cardType, eventImageUrl: image }, category);

  return (
    <ScrollView
      style={{ backgroundColor: Colors.WHITE }}
      contentContainerStyle={[styles.page, { paddingBottom: bottom + 32 }]}
    >
      <Text style={[TextStyles.small, styles.inset, { color: Colors.BLACK_50 }]}>INVITATION PREVIEW</Text>
      <ClubEventPreviewCard
        presentationStyle="preview"
        type={chosen.cardType}
        title={eventData?.name}
        date={eventData?.startTime}
        image={pictureOf(chosen)}
        category={category}
      />
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold, styles.inset]}>
        Select a cover image
      </Text>
      <View role="radiogroup" aria-label="Cover image" style={[styles.covers, styles.inset]}>
        {covers.map((cover, at) => {
          const isChosen = cover === chosen;
          return (
            <TouchableButton
              key={at}
              role="radio"
              aria-checked={isChosen}
              aria-label={cover.item ? nameOf(cover.item) : category}
              style={[styles.cover, !isChosen && styles.faded]}
              onPress={() => {
                setChosen(cover);
                onCover?.(cover);
              }}
            >
              <ZephrinImage source={pictureOf(cover)} alt="" resizeMode="cover" style={styles.picture} />
              {isChosen ? <Image source={ZephrinImages.ClubPreviewCardSelected} alt="" style={styles.mark} /> : null}
            </TouchableButton>
          );
        })}
      </View>
    </ScrollView>
  );
}

export default Object.assign(ClubEventPreview, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) =>
    NavigationHeaders.defaultHeader(titleFor(route.params?.editing)),
});

const styles = StyleSheet.create({
  page: { ...Columns.reading, paddingTop: 20, gap: 16 },
  inset: { paddingHorizontal: Constants.PAGE_SIDE },
  covers: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  cover: { width: '49%', height: 100, alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.7 },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', borderRadius: 4 },
  mark: { width: 30, height: 30 },
});

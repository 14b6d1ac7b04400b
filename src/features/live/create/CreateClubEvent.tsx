import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { useUnsavedBack } from '@/nav/useUnsavedBack';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { DateTimeSelector } from '@/ui/kit/DateTimeSelector';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { AddEventAttachment } from './AddEventAttachment';
import { ClubEventTitleTextSection } from './ClubEventTitleTextSection';
import { MAX_SPEAKERS } from './speakers';
import { useEventForm } from './useEventForm';

type Props = ScreenProps<'CreateClubEvent' | 'CreateClubEventModal'>;

const MAX_ITEMS = 10;
const BOX = 44;

export const CreateClubEvent = observer(function CreateClubEvent(props: Props) {
  const form = useEventForm(props);
  const { editing, category, attachments, speakers, canContinue, isBusy, isUnsaved, openPreview, origin } = form;
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const close = useUnsavedBack(isUnsaved, () => closeSelf(props), 'The event will stay as it was.');
  useBack(close, !isUnsaved);
  const missing = form.name.trim() ? 'Change something first.' : 'Give your event a title first.';
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.defaultHeader(editing ? 'Edit Event' : 'New Event'),
        ...NavigationHeaders.backHandler(close),
        ...NavigationHeaders.withoutSwipe(isUnsaved),
        ...(isBusy
          ? NavigationHeaders.rightLoader()
          : NavigationHeaders.mainAction('Next', canContinue ? openPreview : null, missing)),
      }),
      [editing, close, isBusy, isUnsaved, canContinue, openPreview, missing],
    ),
  );
  const divider = <View style={[styles.divider, { backgroundColor: Colors.EEEEEE }]} />;

  return (
    <AboveKeyboard style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: bottom + 32 }]}
      >
        <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.semiBold, styles.heading]}>
          Event Details
        </Text>
        <ClubEventTitleTextSection
          placeholder="Title"
          name={form.name}
          maxLength={80}
          hasTextCounter
          hasBottomBorder
          isTitle
          onChangeText={form.setName}
        />
        <ClubEventTitleTextSection
          placeholder="Description"
          name={form.description}
          maxLength={300}
          hasTextCounter
          style={styles.description}
          onChangeText={form.setDescription}
        />
        {divider}
        <DateTimeSelector date={form.date} onChangeDate={form.setDate} />
        {divider}
        <AddEventAttachment
          title={`Add up to ${MAX_SPEAKERS} Featured Speakers (optional)`}
          description="Featured speakers will have enabled mics at the beginning of an event"
          attachButtonText="Attach Featured Speaker"
          size={BOX}
          buttonBorderRadius={BOX / 2}
          handleAttachmentAction={() => push('FeaturedSpeakerSearch', { club: props.route.params?.club })}
          hideAttachButton={speakers.length >= MAX_SPEAKERS}
          featuredSpeakers={speakers}
          origin={origin}
        />
        {divider}
        <AddEventAttachment
          title={`Attach Featured ${category}`}
          attachButtonText={`Attach a ${Constants.SINGULAR_CATEGORY[category]}`}
          size={BOX}
          buttonBorderRadius={2}
          handleAttachmentAction={form.attachItems}
          hideAttachButton={attachments.length >= MAX_ITEMS}
          attachments={attachments}
          handleClearAttachment={form.detach}
        />
      </ScrollView>
    </AboveKeyboard>
  );
});

export default Object.assign(CreateClubEvent, {
  navigationOptions: ({ route }: Pick<Props, 'route'>) =>
    NavigationHeaders.defaultHeader(route.params?.clubEvent ? 'Edit Event' : 'New Event'),
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: Columns.reading,
  heading: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 20, paddingBottom: 4 },
  description: { minHeight: 110 },
  divider: { height: 7 },
});

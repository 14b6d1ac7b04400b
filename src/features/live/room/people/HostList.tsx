import { observer } from 'mobx-react-lite';
import { Animated, SectionList, StyleSheet, Text, type SectionListProps } from 'react-native';
import type { SpeakingRequest } from '@/api/pushes';
import { useStores } from '@/features/stores/StoreContext';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import type { Participant, Section } from '../../store/People';
import { LoadMore } from './LoadMore';
import { ParticipantView } from './ParticipantView';

type Row = Participant | SpeakingRequest;
type Listed = Omit<SectionListProps<Row, Section>, 'sections' | 'renderItem'>;

const AnimatedList = Animated.createAnimatedComponent(SectionList<Row, Section>);
const keyOf = ({ role, user }: Row, index: number) => (user ? `${role}_${user._id}_${index}` : String(index));

/** The hosts' view of the people in the event, including requests to speak. Everyone else sees `ParticipantGrid`. */
export const HostList = observer(function HostList(props: Listed) {
  const { people } = useStores().liveEventStore;
  const sections = people.showAllParticipants ? people.allParticipantsForHost : people.participantsForHost;
  return (
    <AnimatedList
      {...(props as object)}
      aria-label="People in the event"
      sections={sections}
      keyExtractor={keyOf}
      stickySectionHeadersEnabled={false}
      keyboardShouldPersistTaps="handled"
      renderSectionHeader={({ section }) => <Title section={section as Section} />}
      renderItem={({ item }) => (
        <ErrorBoundary of={item}>
          <HostParticipantItem participant={item} />
        </ErrorBoundary>
      )}
      ListFooterComponent={LoadMore}
    />
  );
});

const Title = ({ section: { title, data } }: { section: Section }) => {
  const { TextStyles } = useTheme().Theme;
  if (!data.length) return null;
  return (
    <Text role="heading" aria-level={2} style={[TextStyles.h5, TextStyles.weightMedium, styles.title]}>
      {title[0]?.toUpperCase() + title.slice(1)}
    </Text>
  );
};

const HostParticipantItem = observer(function HostParticipantItem({ participant }: { participant: Row }) {
  const { current, people } = useStores().liveEventStore;
  const id = participant.user?._id;
  if (!current.isHost || !id) return null;
  return (
    <ParticipantView participant={participant} speakingRequest={people.speakingRequestsMap.get(id)} avatarSize={32} />
  );
});

const styles = StyleSheet.create({
  title: { color: DefaultColors.WHITE, marginTop: 12, marginBottom: 10 },
});

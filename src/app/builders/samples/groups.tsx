import { ClubContextView } from '@/ui/kit/ClubContextView';
import { TopicView } from '@/ui/kit/TopicView';
import { Row } from '../Row';
import type { Samples } from '../Section';
import { club, mira } from './records';

export const groups: Samples = {
  'ClubContextView: in a group, placed by the service': () => (
    <>
      <ClubContextView user={mira} club={club} actionText=" reviewed " title="Arrival" />
      <ClubContextView club={club} seedy />
    </>
  ),
  'TopicView: a title, a kind of post': () => (
    <Row>
      <TopicView club={club} attachment={{ title: 'Arrival' }} />
      <TopicView club={{ category: 'Books' }} customView tagType="Poll" />
    </Row>
  ),
};

import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { messageOf } from '@/core/messageOf';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { PageLoading } from '@/ui/kit/page/PageLoading';
import { ClubDetail } from './ClubDetail';
import { PrivateGroupDetail } from './PrivateGroupDetail';
import { useGroup } from './useGroup';

/** Loads a group, then displays its public or private page. */
export const BaseGroupDetail = observer(function BaseGroupDetail(
  props: ScreenProps<'ClubDetail' | 'ClubDetailDeeplink' | 'GroupDetail'>,
) {
  const { navigation, route } = props;
  const close = () => closeSelf({ navigation, route });
  const { found, failure, retry } = useGroup(props, close);
  const clubId = found?.event && found.club._id;
  // A link to an event opens it on top of the group's page. When the user returns, put the group's id in the browser's
  // URL, so that a reload doesn't reopen the event.
  useEffect(() => {
    if (!clubId) return undefined;
    return navigation.addListener('focus', () => navigation.setParams({ clubId }));
  }, [clubId, navigation]);
  if (!found) {
    const trouble = failure ? messageOf(failure, 'It could not be loaded.') : undefined;
    const subject = route.params && 'eventId' in route.params ? 'event' : 'group';
    return <PageLoading title={`This ${subject} can’t be shown`} trouble={trouble} onRetry={retry} onBack={close} />;
  }
  const Page = found.club.isPrivate ? PrivateGroupDetail : ClubDetail;
  return <Page key={found.club._id} {...props} {...found} />;
});

export default Object.assign(BaseGroupDetail, { navigationOptions: { headerShown: false } });

import { observer } from 'mobx-react-lite';
import { recordOf } from '@/core/refs';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useCloseWhen } from '@/nav/useCloseWhen';
import { useResume } from '@/nav/useReturn';
import { isGone } from '@/records/isGone';
import { PageLoading } from '@/ui/kit/page/PageLoading';
import { PrivatePost } from '../private/PrivatePost';
import { AskDetail } from './AskDetail';
import { useFetchedAsk } from './useFetchedAsk';

type Props = ScreenProps<'AskDetail' | 'AskComments' | 'AskEnding' | 'PrivatePostDetail'>;

export const BaseAskDetail = observer(function BaseAskDetail(props: Props) {
  const { navigation, route } = props;
  const { askStore } = useStores();
  const { ask, trouble, load } = useFetchedAsk(route.params?.askId ?? route.params?.ask?._id);
  // Live updates don't include comments on the ask itself, or suggestions and votes that were withdrawn.
  useResume(navigation, () => void (ask && !trouble && askStore.loadAsk(ask._id, true)));
  // Close the page if the user blocks the ask's owner on a profile that was opened from here.
  useCloseWhen(!!ask && isGone(ask), props);
  if (!ask) {
    const back = () => closeSelf({ navigation, route });
    return <PageLoading title="This ask can’t be shown" trouble={trouble} onRetry={load} onBack={back} />;
  }
  const isPrivate = !!recordOf(ask.club)?.isPrivate;
  const Page = isPrivate ? PrivatePost : AskDetail;
  return <Page key={ask._id} {...props} ask={ask} />;
});

export default Object.assign(BaseAskDetail, { navigationOptions: { headerShown: false } });

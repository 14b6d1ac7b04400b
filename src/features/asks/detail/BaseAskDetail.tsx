import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { messageOf } from '@/core/messageOf';
import type { Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { PageLoading } from '@/ui/kit/page/PageLoading';
import { PrivatePost } from '../private/PrivatePost';
import { AskDetail } from './AskDetail';

type Props = ScreenProps<'AskDetail' | 'AskComments' | 'AskEnding' | 'PrivatePostDetail'>;

/** Every way to an ask leads here: it fetches the ask, then shows it as what it is. */
export const BaseAskDetail = observer(function BaseAskDetail(props: Props) {
  const { navigation, route } = props;
  const askId = route.params?.askId ?? route.params?.ask?._id;
  const { askStore } = useStores();
  const [loaded, setLoaded] = useState<string>();
  const [failure, setFailure] = useState<Failure | null>(null);
  const ask = askStore.getStoredAskById(askId);

  const load = useStable(() => {
    let isOpen = true;
    setFailure(null);
    if (!askId) setFailure('It is not named in the link.');
    else {
      void askStore.loadAsk(askId).then(({ error, ask: found }) => {
        if (!isOpen) return;
        if (found) setLoaded(askId);
        else setFailure(error);
      });
    }
    return () => void (isOpen = false);
  });
  useEffect(load, [load, askId]);

  const back = () => closeSelf({ navigation, route });
  if (!ask || loaded !== askId) {
    const trouble = failure ? messageOf(failure, 'It could not be loaded.') : undefined;
    return <PageLoading title="This ask can’t be shown" trouble={trouble} onRetry={load} onBack={back} />;
  }
  const isPrivate = typeof ask.club === 'object' && !!ask.club?.isPrivate;
  const Page = isPrivate ? PrivatePost : AskDetail;
  return <Page key={ask._id} {...props} ask={ask} />;
});

export default Object.assign(BaseAskDetail, { navigationOptions: { headerShown: false } });

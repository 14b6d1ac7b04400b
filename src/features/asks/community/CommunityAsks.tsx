import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AskService } from '@/api/AskService';
import { messageOf } from '@/core/messageOf';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import type { Ask, Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { Gradient } from '@/platform/Gradient';
import { isGone } from '@/records/isGone';
import { CloseXIcon } from '@/ui/icons/CloseXIcon';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { AskDetail } from '../detail/AskDetail';

type Props = ScreenProps<'CommunityAsks'>;

const TITLE = 'Community Asks';
const COLORS = DefaultColors.GRADIENTS.PRIMARY as readonly [string, string];

/** Displays other users' asks one at a time. */
export const CommunityAsks = observer(function CommunityAsks(props: Props) {
  const { navigation, route } = props;
  const { askStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [remaining, setRemaining] = useState<Ask[]>();
  const [failure, setFailure] = useState<Failure | null>(null);

  const load = useStable(() => {
    let isOpen = true;
    setFailure(null);
    AskService.getOnlyCommunity((error, asks) => {
      if (!isOpen) return;
      if (error) setFailure(error);
      else setRemaining(asks ?? []);
    });
    return () => void (isOpen = false);
  });
  useEffect(load, [load]);

  const close = useStable(() => closeSelf({ navigation, route }));
  // The user may have opened the profile of an ask's owner from here and blocked them. Skip that owner's asks.
  const shown = remaining?.find((one) => !isGone(one));
  const next = usePressGuard(() => setRemaining((asks) => asks?.filter((one) => one !== shown)), DOUBLE_TAP_MS);
  useHeaderOptions(
    useMemo(
      () => ({
        ...NavigationHeaders.tangerineHeader(TITLE),
        headerLeft: () => (
          <TouchableButton aria-label="Close" hitSlop={8} style={styles.close} onPress={close}>
            <CloseXIcon size={20} fill={Colors.BLACK} />
          </TouchableButton>
        ),
        headerRight: () => (
          <TouchableButton
            aria-label="Next ask"
            hitSlop={8}
            style={[styles.showNext, { borderColor: Colors.BLACK }]}
            onPress={() => next()}
          >
            <Text style={[TextStyles.unlucky, TextStyles.bold]}>NEXT</Text>
          </TouchableButton>
        ),
      }),
      [close, next, Colors, TextStyles],
    ),
  );

  const ask = askStore.getStoredAskById(shown?._id);
  if (ask) return <AskDetail key={ask._id} {...props} ask={ask} />;
  if (failure) {
    return (
      <View role="alert" style={[styles.page, { backgroundColor: Colors.WHITE }]}>
        <Notice text={messageOf(failure, 'The asks could not be loaded.')} onRetry={load} />
      </View>
    );
  }
  if (!remaining) return <Loader />;
  const create = () => {
    close();
    screens.startCreateAsk({ location: TITLE });
  };
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <Text role="heading" style={[TextStyles.h3, TextStyles.bold, styles.text]}>
        No more community asks!
      </Text>
      <Gradient colors={COLORS} style={styles.rule} />
      <Text style={[TextStyles.h5, styles.text, { color: Colors.BLACK_65 }]}>
        You’ve helped everyone there is to help! Maybe treat yourself to a question of your own?
      </Text>
      <TouchableButton style={styles.ask} onPress={create}>
        <Gradient colors={COLORS} style={styles.button}>
          <Text style={[TextStyles.h5, TextStyles.bold, styles.white]}>Ask a question</Text>
        </Gradient>
      </TouchableButton>
    </View>
  );
});

export default Object.assign(CommunityAsks, { navigationOptions: NavigationHeaders.tangerineHeader(TITLE) });

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 20 },
  text: { textAlign: 'center', maxWidth: 420 },
  rule: { width: 120, height: 2 },
  white: { color: DefaultColors.WHITE },
  close: touchSquare,
  showNext: {
    marginRight: 12,
    paddingHorizontal: 8,
    height: 28,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
  },
  ask: { alignSelf: 'stretch', borderRadius: 8, overflow: 'hidden' },
  button: { height: 48, alignItems: 'center', justifyContent: 'center' },
});

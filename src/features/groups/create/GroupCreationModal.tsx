import { useEffect, useState } from 'react';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';
import { groupEvents } from '@/analytics/events/groups';
import { messageOf } from '@/core/messageOf';
import { usePressGuard } from '@/core/pressGuard';
import type { Failure } from '@/core/types';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { dragArea } from '@/platform/dragArea';
import { useDraft } from '@/session/useDraft';
import { Glyph } from '@/ui/icons/Glyph';
import { Button } from '@/ui/kit/Button';
import { Layer } from '@/ui/kit/modals/Layer';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useKeyboardHeight } from '@/ui/kit/useKeyboardHeight';
import { usePullDown } from '@/ui/kit/usePullDown';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { categoryLabel } from './categoryLabel';
import { createGroup } from './createGroup';
import { defaultGroupName } from './defaultGroupName';
import { GroupNameForm } from './GroupNameForm';

function CreateGroup({ navigation, route }: ScreenProps<'GroupCreationModal'>) {
  const { origin } = route.params ?? {};
  const category = categoryLabel(route.params?.category);
  const start = defaultGroupName(category);
  const { text: name, setText: setName, discard } = useDraft(`group name ${category}`, start);
  const [gradient, setGradient] = useState('orange');
  const [isBusy, setBusy] = useState(false);
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  const keyboard = useKeyboardHeight();
  useEffect(() => groupEvents.trackDidViewDetailPage('Modal View'), []);

  const close = () => closeSelf({ navigation, route });
  const { down, pan, scroll } = usePullDown(0, close);
  const canCreate = !name || !!name.trim();
  const create = usePressGuard(async () => {
    const group = { category, name: name.trim() || start, gradientName: gradient, origin: origin ?? 'Modal View' };
    setBusy(true);
    try {
      const club = await createGroup(group);
      discard(name);
      // If the user has left the sheet, don't open anything: the new group is in their list.
      if (!club || !navigation.isFocused()) return close();
      close();
      push('GroupInviteDuringCreation', { club: { ...club } });
    } catch (failure) {
      // Keep the sheet open so that the user can try again.
      setBusy(false);
      const { error } = failure as { error?: Failure };
      const text = messageOf(error, 'Please try again.');
      dialogs.alert('Oops, something went wrong.', text, [{ text: 'OK' }]);
    }
  });

  return (
    <Layer label="New group" onClose={close} style={styles.screen} contentStyle={styles.page}>
      <Animated.View
        {...pan}
        style={[
          Layout.sheet,
          styles.sheet,
          dragArea.style,
          { paddingBottom: keyboard, transform: [{ translateY: down }] },
        ]}
      >
        <ScrollView
          {...scroll}
          bounces={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        >
          <Text role="heading" style={[TextStyles.h5, TextStyles.semiBold, { color: Colors.BLACK }]}>
            New {category} Group
          </Text>
          <GroupNameForm
            {...{ name, start, gradient, isBusy }}
            onName={setName}
            onGradient={setGradient}
            onDone={() => canCreate && create()}
          />
          <Button
            text="Create"
            disabled={!canCreate || isBusy}
            showActivityWhenDisabled={isBusy}
            backgroundStyle={[styles.button, { backgroundColor: Colors.BLACK }]}
            textStyle={[TextStyles.weightMedium, { fontSize: 16, color: Colors.WHITE }]}
            onPress={() => create()}
          />
        </ScrollView>
        <TouchableButton aria-label="Close" style={styles.close} onPress={close}>
          <Glyph name="close" size={20} line={2} color={Colors.BLACK} />
        </TouchableButton>
        {/* Covers the gap below the sheet when it is dragged up. */}
        <View style={[styles.below, { backgroundColor: Colors.WHITE }]} />
      </Animated.View>
    </Layer>
  );
}

export const GroupCreationModal = withModalBehavior(CreateGroup);
export default GroupCreationModal;

const styles = StyleSheet.create({
  screen: { overflow: 'hidden' },
  page: { justifyContent: 'flex-end', padding: 0 },
  sheet: {
    ...Columns.reading,
    height: '90%',
  },
  content: { alignItems: 'center', gap: 24, paddingTop: 24, paddingBottom: 24 },
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: 200 },
  button: { minWidth: 101, height: 44, borderRadius: 22 },
  close: { ...touchSquare, position: 'absolute', top: 10, right: 10 },
});

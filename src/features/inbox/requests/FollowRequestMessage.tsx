import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { messageOf } from '@/core/messageOf';
import { getFullName } from '@/core/personNames';
import type { Done, User } from '@/core/types';
import { refreshStanding } from '@/features/people/refreshStanding';
import { dialogs } from '@/platform/dialogs';
import { Gradient } from '@/platform/Gradient';
import { session } from '@/session/session';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export const FollowRequestMessage = observer(function FollowRequestMessage({ user }: { user: User }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isBusy, setBusy] = useState(false);
  const { _id } = user;

  const answer = (send: (followerId: string, done: Done<User>) => void, report: () => void) => () => {
    if (isBusy) return;
    setBusy(true);
    send(_id, (error) => {
      setBusy(false);
      if (!error) return report();
      const text = messageOf(error, 'Your answer could not be sent. Please try again.');
      dialogs.alert('Oops', text, [{ text: 'OK' }]);
      // The person may have withdrawn the request, so update the row.
      refreshStanding(() => {});
    });
  };

  if (!session.user.followRequestsReceived?.includes(_id)) {
    const isAccepted = UserService.isFollower(_id);
    return (
      <Text
        role="status"
        allowFontScaling={false}
        style={[TextStyles.regular, styles.outcome, { color: isAccepted ? Colors.BLACK : Colors.BLACK_50 }]}
      >
        {isAccepted ? 'Request accepted!' : 'Request ignored'}
      </Text>
    );
  }
  const button = (text: string) => ({
    'aria-label': `${text} ${getFullName(user)}`.trim(),
    'aria-busy': isBusy,
    disabled: isBusy,
    hitSlop: { top: 5, bottom: 5 },
  });
  return (
    <View style={[styles.buttons, isBusy && styles.busy]}>
      <TouchableButton
        {...button('Accept')}
        style={[styles.button, styles.accept]}
        onPress={answer(UserService.approveFollowRequest, () =>
          track('Approved A Follow Request', { 'Approved User': _id }),
        )}
      >
        <Gradient
          colors={Colors.GRADIENTS.PRIMARY as [string, string]}
          locations={[0, 0.6]}
          start={{ x: 0, y: 0.5 }}
          end={{ x: 1, y: 0.5 }}
          style={StyleSheet.absoluteFill}
        />
        <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.bold, { color: DefaultColors.WHITE }]}>
          Accept
        </Text>
      </TouchableButton>
      <TouchableButton
        {...button('Ignore')}
        style={styles.button}
        onPress={answer(UserService.ignoreFollowRequest, () =>
          track('Ignored A Follow Request', { 'Ignored User': _id }),
        )}
      >
        <Text allowFontScaling={false} style={[TextStyles.regular, TextStyles.bold, { color: Colors.BLACK_80 }]}>
          Ignore
        </Text>
      </TouchableButton>
    </View>
  );
});

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 15 },
  busy: { opacity: 0.5 },
  button: { height: 34, justifyContent: 'center' },
  accept: { paddingHorizontal: 16, borderRadius: 4, overflow: 'hidden' },
  outcome: { alignSelf: 'center', textAlign: 'right' },
});

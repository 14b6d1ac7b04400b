import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import type { User } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { People } from '@/features/people/components/People';
import { session } from '@/session/session';
import { ModalLayer } from '@/ui/kit/ModalLayer';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

const FIELDS = 'firstName,lastName,handle,profileImageURL,blockedUsers';

export function BlockedUsers({ onClose }: { onClose(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { top, bottom } = useSafeAreaInsets();
  const feed = usePagedFeed<User>({
    keyOf: ({ _id }) => _id,
    load: (_cursor, done) =>
      void UserService.getUserById(session.userId, FIELDS, 'blockedUsers', (error, user) =>
        // The argument 'blockedUsers' makes the server replace the ids with records.
        done(error, user && { rows: (user.blockedUsers ?? []) as unknown as User[] }),
      ),
  });
  const isBlocked = ({ _id }: User) => !!session.user.blockedUsers?.includes(_id);
  return (
    <ModalLayer aria-label="Blocked users" animationType="slide" transparent={false} onClose={onClose}>
      <View style={[styles.page, { backgroundColor: Colors.WHITE, paddingTop: top, paddingBottom: bottom }]}>
        <TouchableButton style={styles.close} onPress={onClose}>
          <Text style={[TextStyles.defaultWithSize(16), { color: Colors.PRIMARY_BLUE }]}>Close</Text>
        </TouchableButton>
        <People
          data={{ ...feed, rows: feed.rows.filter(isBlocked) }}
          checkType={Constants.CHECK_TYPE.BLOCK}
          hideModal={onClose}
          label="Blocked users"
          empty="You haven’t blocked anyone."
        />
      </View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  close: { alignSelf: 'flex-end', minHeight: 44, paddingHorizontal: 20, justifyContent: 'center' },
});

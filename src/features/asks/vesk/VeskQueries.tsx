import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { VeskChat } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { PagedList } from '@/ui/kit/PagedList';
import { Separator } from '@/ui/kit/Separator';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { VeskPromptView } from '../components/VeskPromptView';

const row = (chat: VeskChat) => (
  <View>
    <VeskPromptView ellistration={chat} />
    <Separator />
  </View>
);

export const VeskQueries = observer(function VeskQueries() {
  const { chats } = useStores().veskStore;
  const { Layout } = useTheme().Theme;
  useEffect(() => chats.refresh(), [chats]);
  return (
    <View style={Layout.background}>
      <PagedList
        feed={chats}
        row={row}
        label="Vesk Chats"
        failure="Your chats with Vesk could not be loaded."
        empty={
          <Notice
            text="You haven’t asked Vesk anything yet. Email or text Vesk, and the answers will show up here."
            action="Contact Vesk"
            onPress={() => push('ProfileDetail', { userId: Constants.VESK_ID })}
          />
        }
        contentContainerStyle={styles.page}
      />
    </View>
  );
});

export default Object.assign(VeskQueries, { navigationOptions: NavigationHeaders.defaultHeader('Vesk Chats') });

const styles = StyleSheet.create({ page: { ...Columns.reading, paddingBottom: 48 } });

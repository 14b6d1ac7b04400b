import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { messageOf } from '@/core/messageOf';
import { BundledItemsCard, type BundledItem } from '@/features/discover/components/bundles/BundledItemsCard';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { windowEdges } from '@/platform/WindowEdges';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { ParsedHyperlinkText } from '@/ui/kit/text/ParsedHyperlinkText';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';

export const VeskResponseDetail = observer(function VeskResponseDetail({ route }: ScreenProps<'VeskResponseDetail'>) {
  const { ellistration: given, transactionId = given?.transactionId } = route.params ?? {};
  const { chats } = useStores().veskStore;
  const { Colors, Layout, TextStyles } = useTheme().Theme;
  // Prefer the stored chat, because its linked items may have loaded since the user opened this page.
  const chat = chats.rows.find((row) => row.transactionId === transactionId) ?? given;

  // After a reload, only the chat's id is known. Load more chats until it is found.
  const { busy, ended, error } = chats;
  const isMissing = !chat && !busy && !ended;
  useEffect(() => {
    if (isMissing) chats.more();
  }, [isMissing, chats]);

  if (!chat && error) {
    return <Notice text={messageOf(error, 'It could not be loaded.')} onRetry={chats.retry} />;
  }
  if (!chat) return ended ? <Notice text="This answer is no longer here." /> : <Loader />;
  return (
    <ScrollView style={Layout.background} contentContainerStyle={styles.page}>
      <ParsedHyperlinkText
        style={[TextStyles.fontWithFamilyAndSize(Constants.FONTS.MILLER_HEADLINE, 20), styles.prompt]}
      >
        {chat.prompt}
      </ParsedHyperlinkText>
      <View style={[styles.rule, { backgroundColor: Colors.BLACK_15 }]} />
      <ParsedHyperlinkText style={[TextStyles.regular, styles.response]}>{chat.response}</ParsedHyperlinkText>
      {chat.parsedBundle ? (
        <View style={{ backgroundColor: Colors.VESK_BLUE }}>
          <BundledItemsCard
            items={chat.parsedBundle.items as BundledItem[]}
            hideUserHeader
            origin="VeskResponseDetail"
          />
        </View>
      ) : null}
    </ScrollView>
  );
});

export default Object.assign(VeskResponseDetail, {
  navigationOptions: NavigationHeaders.defaultHeader('Vesk Response'),
});

const styles = StyleSheet.create({
  page: {
    ...Columns.reading,
    padding: Constants.PAGE_SIDE,
    paddingBottom: Constants.PAGE_SIDE + windowEdges.bottom,
    gap: 16,
  },
  prompt: { lineHeight: 25 },
  rule: { height: StyleSheet.hairlineWidth },
  response: { lineHeight: 20 },
});

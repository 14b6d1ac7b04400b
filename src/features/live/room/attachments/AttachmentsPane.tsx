import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ItemService } from '@/api/ItemService';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { AttachmentCard } from './AttachmentCard';

export const AttachmentsPane = observer(function AttachmentsPane({ top }: { top: number }) {
  const { current, chat } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  const { attachments, liveChatItems } = current;
  const { newAttachmentIds } = chat;
  const heading = (text: string) => (
    <Text
      role="heading"
      aria-level={2}
      allowFontScaling={false}
      style={[TextStyles.h5, TextStyles.weightMedium, styles.heading]}
    >
      {text}
    </Text>
  );
  const cards = (items: Item[], type: 'featured' | 'chat') => (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      {items.map((item) => (
        <ErrorBoundary key={typeof item === 'string' ? item : ItemService.itemKey(item)} of={item}>
          <AttachmentCard attachment={item} type={type} />
        </ErrorBoundary>
      ))}
    </ScrollView>
  );
  return (
    <ScrollView contentContainerStyle={[styles.pane, { paddingTop: top + 16, paddingBottom: bottom + 40 }]}>
      {attachments.length ? (
        <View role="region" aria-label="Featured Attachments">
          {heading('Featured Attachments')}
          {cards(attachments, 'featured')}
        </View>
      ) : null}
      <View role="region" aria-label="Shared In Chat" style={attachments.length ? styles.next : null}>
        <View style={styles.row}>
          {heading('Shared In Chat')}
          {newAttachmentIds.length ? (
            <Text style={[TextStyles.small, TextStyles.semiBold, styles.count]}>{newAttachmentIds.length} New!</Text>
          ) : null}
        </View>
        {liveChatItems.length ? (
          cards(liveChatItems, 'chat')
        ) : (
          <Text style={[TextStyles.regular, styles.none]}>Nothing shared yet...</Text>
        )}
      </View>
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  pane: { paddingLeft: 20 },
  heading: { color: DefaultColors.WHITE, marginTop: 8, marginBottom: 12 },
  next: { marginTop: 32 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingRight: 20 },
  count: {
    minWidth: 46,
    height: 20,
    lineHeight: 20,
    paddingHorizontal: 8,
    borderRadius: 10,
    overflow: 'hidden',
    textAlign: 'center',
    color: DefaultColors.WHITE,
    backgroundColor: DefaultColors.FF5164,
  },
  none: { color: DefaultColors.WHITE_50 },
});

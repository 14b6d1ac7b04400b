import { StyleSheet, Text, View } from 'react-native';
import { MISC_EVENTS } from '@/core/constants/domainEvents';
import type { InboxMessage, InboxThings } from '@/core/InboxMessage';
import { push } from '@/nav/navigationRef';
import { useTheme } from '@/ui/theme/useTheme';
import type { Kind, Kinds } from './RowSlots';
import { VIEW } from './words';

function NoteText({ title, body }: InboxThings['note']) {
  const { Colors, TextStyles } = useTheme().Theme;
  const black = { color: Colors.BLACK };
  return (
    <View style={styles.note}>
      <Text style={[TextStyles.regular, TextStyles.bold, black]}>{title}</Text>
      <Text style={[TextStyles.regular, black]}>{body}</Text>
    </View>
  );
}

const recap =
  (route: 'YearInReview' | 'KorvantaReplay', otherwise?: string): Kind<InboxMessage> =>
  ({ additionalContent }) => ({
    text: additionalContent || otherwise,
    isRecap: true,
    link: VIEW,
    open: () => push(route, { location: 'Notification Center' }),
  });

export const broadcasts: Kinds = {
  [MISC_EVENTS.YEAR_IN_REVIEW]: recap('YearInReview'),
  [MISC_EVENTS.YEAR_IN_REVIEW_2023]: recap('YearInReview', 'See your 2023 year in review now'),
  [MISC_EVENTS.KORVANTA_REPLAY]: recap('KorvantaReplay'),
  [MISC_EVENTS.BROADCAST_MESSAGE]: ({ sourceObject: { title, body } }) => ({
    body: <NoteText title={title} body={body} />,
  }),
};

const styles = StyleSheet.create({ note: { marginTop: 8, gap: 4 } });

import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { DateTimePicker } from '@/platform/DateTimePicker';
import { CheckBoxEmpty, CheckBoxFull } from '@/ui/icons/CheckBoxes';
import { ChevronDownOutlineIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];
/** How long the box stays highlighted after saving. */
const HIGHLIGHT_MS = 1500;

interface Draft {
  date: Date;
  isToday: boolean;
}

export const BookReadDateView = observer(function BookReadDateView({ item }: { item: Item }) {
  const { Colors, TextStyles, themeName } = useTheme().Theme;
  const { itemStore } = useStores();
  const [isOpen, setOpen] = useState(false);
  const [isPicking, setPicking] = useState(false);
  const [isSaving, setSaving] = useState(false);
  /** The selected date, until it is saved. */
  const [draft, setDraft] = useState<Draft | null>(null);
  const stored = item.doneItDate ? new Date(item.doneItDate) : null;
  const date = draft?.date ?? stored;

  const today = () => setDraft({ date: new Date(), isToday: true });
  const close = () => {
    setOpen(false);
    setPicking(false);
    setDraft(null);
  };
  const toggle = usePressGuard(() => {
    if (isOpen) return close();
    setOpen(true);
    if (!date) today();
  });
  const toggleToday = usePressGuard(() => (draft?.isToday ? setDraft({ ...draft, isToday: false }) : today()));
  const save = () => {
    close();
    if (!date) return;
    setSaving(true);
    // If this fails, the store shows an error and restores the date.
    itemStore.markRead(item, date.toISOString(), () => setTimeout(() => setSaving(false), HIGHLIGHT_MS));
  };

  const parts = date ? [MONTHS[date.getMonth()], date.getDate(), date.getFullYear()] : ['', '', ''];
  const chevron = <ChevronDownOutlineIcon size={18} color={Colors.BLACK} />;
  // The highlight is light in both themes.
  const { BLACK, BLACK_65 } = isSaving ? DefaultColors : Colors;
  const button = (label: string, ground: string, onPress: () => void) => (
    <TouchableButton style={[styles.button, { backgroundColor: ground }]} onPress={onPress}>
      <Text style={[TextStyles.regular, TextStyles.semiBold]}>{label}</Text>
    </TouchableButton>
  );
  return (
    <View style={{ backgroundColor: isOpen ? Colors.CTA_BACKGROUND : undefined, borderRadius: 8 }}>
      <TouchableButton
        aria-expanded={isOpen}
        style={[
          styles.box,
          { borderColor: Colors.ITEM_OUTLINE },
          isSaving && { backgroundColor: '#FFD3A0' },
          isOpen && styles.joined,
        ]}
        onPress={() => toggle()}
      >
        <Text style={[TextStyles.regular, { color: BLACK_65 }]}>
          {date ? (
            <>
              Read{' '}
              <Text style={[TextStyles.semiBold, { color: BLACK }]}>
                {parts[0]} {parts[1]}, {parts[2]}
              </Text>
            </>
          ) : (
            '+ Add Date Read'
          )}
        </Text>
        <ChevronDownOutlineIcon size={18} color={BLACK} />
      </TouchableButton>
      {isOpen ? (
        <View style={styles.editor}>
          <Text style={[TextStyles.regular, TextStyles.semiBold]}>When did you finish this book?</Text>
          <TouchableButton aria-label="Choose the date" style={styles.parts} onPress={() => setPicking(!isPicking)}>
            {parts.map((part, at) => (
              <View
                key={at}
                style={[
                  styles.part,
                  { flex: WIDTHS[at], borderColor: Colors.ITEM_OUTLINE, backgroundColor: Colors.WHITE },
                ]}
              >
                <Text numberOfLines={1} style={TextStyles.regular}>
                  {part}
                </Text>
                {chevron}
              </View>
            ))}
          </TouchableButton>
          <TouchableButton
            role="checkbox"
            aria-checked={!!draft?.isToday}
            style={styles.today}
            onPress={() => toggleToday()}
          >
            {draft?.isToday ? <CheckBoxFull /> : <CheckBoxEmpty stroke={Colors.BLACK} />}
            <Text style={TextStyles.regular}>Set to Today</Text>
          </TouchableButton>
          <View style={styles.buttons}>
            {button('Update', Colors.BLACK_15, save)}
            {button('Cancel', Colors.WHITE, close)}
          </View>
        </View>
      ) : null}
      {date && isPicking ? (
        <DateTimePicker
          mode="date"
          date={date}
          isDark={themeName === 'dark'}
          onConfirm={(chosen) => {
            // At noon, the day is the same in the time zones that the user may travel to.
            setDraft({ date: new Date(new Date(chosen).setHours(12, 0, 0, 0)), isToday: false });
            setPicking(false);
          }}
          onCancel={() => setPicking(false)}
        />
      ) : null}
    </View>
  );
});

const WIDTHS = [1.5, 1, 1.2];

const styles = StyleSheet.create({
  box: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
  },
  joined: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  editor: { padding: 16, gap: 16 },
  parts: { flexDirection: 'row', gap: 8 },
  part: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 8,
  },
  today: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 8 },
  button: { flex: 1, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
});

import { ScrollView, StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import type { ActionSheetEvent } from '@/core/models/ActionSheetEvent';
import { SheetFrame } from '@/ui/kit/modals/SheetFrame';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

const ROW = 70;
const heightOf = ({ options }: ActionSheetEvent) => ROW * options.length + 2 * Constants.PADDING;

/**
 * The option sheet that `showActionSheet` opens, except on iOS, which has its own. Mounted once, on top of all screens.
 */
export function ActionSheet() {
  const { TextStyles } = useTheme().Theme;
  return (
    <SheetFrame event={Constants.EVENTS.SHOW_ACTION_SHEET} heightOf={heightOf} label="Options">
      {({ options, callback }, close) => (
        <ScrollView contentContainerStyle={styles.rows} bounces={false}>
          {options.map((option, index) => (
            <TouchableButton
              key={`${index} ${option}`}
              style={styles.row}
              onPress={() => {
                close();
                callback(index);
              }}
            >
              <Text style={[TextStyles.h4, TextStyles.semiBold, styles.text]}>{option}</Text>
            </TouchableButton>
          ))}
        </ScrollView>
      )}
    </SheetFrame>
  );
}

const styles = StyleSheet.create({
  rows: { paddingVertical: Constants.PADDING },
  // Long options wrap, in large text onto several lines.
  row: { minHeight: ROW, paddingVertical: 4, paddingHorizontal: 16, justifyContent: 'center' },
  text: { lineHeight: 24 },
});

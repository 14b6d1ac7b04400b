import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import { contacts } from '@/platform/contacts';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

/**
 * On iPhones, users can allow access to only some contacts. If they have, this says so and lets them choose more.
 * `onChange` must read the contacts again.
 */
export function ChosenContacts({ onChange }: { onChange(): void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [isPartial, setPartial] = useState(false);
  useEffect(() => {
    let isShown = true;
    void contacts.isPartial().then((found) => isShown && setPartial(found));
    return () => void (isShown = false);
  }, []);
  if (!isPartial) return null;
  return (
    <TouchableButton style={styles.row} onPress={() => void contacts.chooseMore().then(onChange)}>
      <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>
        You have allowed access to only some contacts.{' '}
        <Text style={[TextStyles.semiBold, { color: Colors.PRIMARY_BLUE }]}>Choose more</Text>
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, justifyContent: 'center', paddingHorizontal: Constants.PAGE_SIDE, paddingBottom: 8 },
});

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SavesImportGoodreadsMessage } from '@/features/saves/components/SavesImportGoodreadsMessage';
import { Chip } from '@/ui/kit/Chip';
import { ChoiceSection, ChoiceSheet } from '@/ui/kit/modals/ChoiceSheet';
import { Row } from '../Row';
import type { Samples } from '../Section';

const nothing = () => {};

function Sheet() {
  const [chosen, choose] = useState('Drama');
  return (
    <View style={styles.sheet}>
      <ChoiceSheet title="Filter" action="Apply" canAct={chosen !== 'Drama'} onClose={nothing} onAct={nothing}>
        <ChoiceSection title="Genre">
          {['Drama', 'Comedy', 'Science Fiction'].map((genre) => (
            <Chip key={genre} text={genre} isOn={genre === chosen} onPress={() => choose(genre)} />
          ))}
          <Chip text="Western" isOn={false} disabled onPress={nothing} />
        </ChoiceSection>
      </ChoiceSheet>
    </View>
  );
}

export const saves: Samples = {
  'SavesImportGoodreadsMessage: in My Stuff, on the first day, on the profile, in the settings': () => (
    <>
      <SavesImportGoodreadsMessage isMyStuff />
      <SavesImportGoodreadsMessage />
      <SavesImportGoodreadsMessage isProfile />
      <SavesImportGoodreadsMessage isSettings />
    </>
  ),
  'ChoiceSheet, ChoiceSection': Sheet,
  Chip: () => (
    <Row>
      <Chip text="Off" isOn={false} onPress={nothing} />
      <Chip text="On" isOn onPress={nothing} />
      <Chip text="Disabled" disabled onPress={nothing} />
    </Row>
  ),
};

const styles = StyleSheet.create({ sheet: { height: 300 } });

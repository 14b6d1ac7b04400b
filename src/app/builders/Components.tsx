import { ScrollView, StyleSheet } from 'react-native';
import { boxes } from './samples/boxes';
import { buttons } from './samples/buttons';
import { comments } from './samples/comments';
import { forms } from './samples/forms';
import { headers } from './samples/headers';
import { icons } from './samples/icons';
import { itemActions } from './samples/itemActions';
import { itemButtons } from './samples/itemButtons';
import { items } from './samples/items';
import { layers } from './samples/layers';
import { lists } from './samples/lists';
import { pages } from './samples/pages';
import { people } from './samples/people';
import { pictures } from './samples/pictures';
import { texts } from './samples/texts';
import { Section, type Samples } from './Section';

const SECTIONS: Record<string, Samples> = {
  'Buttons of an item': itemButtons,
  People: people,
  Comments: comments,
  Buttons: buttons,
  Texts: texts,
  Forms: forms,
  'Pictures and video': pictures,
  'Bars, badges and grounds': boxes,
  Headers: headers,
  Items: items,
  Lists: lists,
  Pages: pages,
  'Over the screen': layers,
  'Items and lists': itemActions,
  Icons: icons,
};

/** The kit, in each of its states. */
export const Components = () => (
  <ScrollView contentContainerStyle={styles.page}>
    {Object.entries(SECTIONS).map(([title, samples]) => (
      <Section key={title} title={title} samples={samples} />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 760, alignSelf: 'center', padding: 16, paddingBottom: 60 },
});

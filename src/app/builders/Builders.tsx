import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ScreenProps } from '@/nav/params';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { Components } from './Components';
import { Doors } from './Doors';
import { LongFeed } from './LongFeed';
import { LongList } from './LongList';

const PAGES = {
  Components,
  Interfaces: Doors,
  'Long list': LongList,
  'List in pages': LongFeed,
};
type PageName = keyof typeof PAGES;

/** Pages for developers, with samples of the shared components and platform APIs. */
export function Builders({ route }: ScreenProps<'Builders'>) {
  const { Colors, Layout, TextStyles, themeName } = useTheme().Theme;
  const [name, setName] = useState<PageName>('Components');
  const Page = PAGES[name];
  const other = themeName === 'dark' ? 'light' : 'dark';

  return (
    <View style={Layout.background}>
      <View style={[styles.bar, { borderBottomColor: Colors.ITEM_SEPARATOR }]}>
        <ScrollView horizontal role="tablist" showsHorizontalScrollIndicator={false}>
          {Object.keys(PAGES).map((page) => (
            <TouchableButton
              key={page}
              role="tab"
              aria-selected={page === name}
              style={[styles.tab, page === name && { borderBottomColor: Colors.PRIMARY_BLUE }]}
              onPress={() => setName(page as PageName)}
            >
              <Text style={[TextStyles.h6, page === name && TextStyles.semiBold]}>{page}</Text>
            </TouchableButton>
          ))}
        </ScrollView>
        <TouchableButton
          style={styles.tab}
          onPress={() => EventEmitterManager.emit(null, Constants.THEME_SETTING_CHANGE, { id: other, name: other })}
        >
          <Text style={[TextStyles.h6, { color: Colors.PRIMARY_BLUE }]}>{other === 'dark' ? 'Dark' : 'Light'}</Text>
        </TouchableButton>
      </View>
      <Page area={route.params?.area} />
    </View>
  );
}
Builders.navigationOptions = NavigationHeaders.defaultHeader('For builders');

export default Builders;

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', borderBottomWidth: 1 },
  tab: {
    minHeight: 44,
    paddingHorizontal: 14,
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
});

/*
 * Shows page headers outside a navigator, so that several can be compared on one page. The samples
 * merge option objects from NavigationHeaders by spreading them, and `Header` resolves the result
 * and draws it. On a shared key the later spread wins, so the base header comes first.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { HeaderOptions } from '@/ui/kit/header/applyOverrides';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TabPage } from '@/ui/kit/TabPage';
import { useTheme } from '@/ui/theme/useTheme';
import type { Samples } from '../Section';

const press = () => {};
/**
 * Built once on import and spread into three headers; its press does nothing, so the page stays
 * open.
 */
const back = NavigationHeaders.backHandler(press);

/** Renders header options the way the navigator does. */
function Header(options: HeaderOptions) {
  const { Colors } = useTheme().Theme;
  // Has the shape that `applyOverrides` is given as its theme, filled from the app's own palette.
  const theme = { colors: { background: Colors.WHITE, text: Colors.BLACK } };
  const { title, headerStyle, headerTitleStyle, headerLeft, headerRight } = NavigationHeaders.applyOverrides(
    options,
    theme,
  );
  // The two sides are functions and may be missing. Their containers are drawn anyway, both 90
  // wide, which keeps the title in the middle.
  return (
    <View style={[styles.header, headerStyle]}>
      <View style={styles.end}>{headerLeft?.()}</View>
      <Text style={headerTitleStyle}>{title}</Text>
      <View style={[styles.end, styles.right]}>{headerRight?.()}</View>
    </View>
  );
}

export const headers: Samples = {
  'NavigationHeaders: defaultHeader with BackIcon and a text action': () => (
    <Header
      {...NavigationHeaders.defaultHeader('Edit list')}
      {...back}
      {...NavigationHeaders.rightTextAction('Save', press)}
    />
  ),
  TabPage: () => (
    <View style={styles.page}>
      <TabPage
        header={<Text>My Stuff</Text>}
        notice={{ title: 'No messages', text: 'What your friends write to you stands here.' }}
      />
    </View>
  ),
  'shadowHeader with a dead action': () => (
    <Header {...NavigationHeaders.shadowHeader('Edit list')} {...back} {...NavigationHeaders.rightTextAction('Save')} />
  ),
  'shadowLineHeader with a loader': () => (
    <Header {...NavigationHeaders.shadowLineHeader('Edit list')} {...back} {...NavigationHeaders.rightLoader()} />
  ),
};

const styles = StyleSheet.create({
  header: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  page: { height: 240 },
  end: { width: 90 },
  right: { alignItems: 'flex-end' },
});

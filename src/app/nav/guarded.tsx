import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/nav/params';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { useTheme } from '@/ui/theme/useTheme';
import type { ScreenComponent } from './screen';

/** Wraps a screen in an error boundary that lets the user retry or go back. */
export function guarded(Screen: ScreenComponent): ScreenComponent {
  const Content = Screen as ComponentType<ScreenProps>;
  const { navigationOptions } = Screen;
  const hasHeader = (navigationOptions as { headerShown?: boolean } | undefined)?.headerShown !== false;
  const Guarded = (props: ScreenProps) => (
    <ErrorBoundary
      of={props.route.params}
      fallback={(retry) => <Failed onRetry={retry} navigation={hasHeader ? undefined : props.navigation} />}
    >
      <Content {...props} />
    </ErrorBoundary>
  );
  return Object.assign(Guarded, { navigationOptions });
}

interface FailedProps {
  /** Adds a back button. Only for screens without a header, because a header has one already. */
  navigation?: ScreenProps['navigation'];
  onRetry(): void;
}

function Failed({ navigation, onRetry }: FailedProps) {
  const { Colors } = useTheme().Theme;
  return (
    <View role="alert" style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <Notice text="This page can’t be shown right now." action="Try again" onPress={onRetry} />
      {navigation ? NavigationHeaders.topLeftBackHandler(navigation) : null}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, justifyContent: 'center' } });

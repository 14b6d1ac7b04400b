import { Component, type ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { KVLogger } from '@/core/KVLogger';

interface Props {
  children: ReactNode;
  /** The rendered record. A new one resets the error. */
  of?: unknown;
  /** Replaces the children after an error. Null renders nothing. Default: a message with a "Try again" button. */
  fallback?: ReactNode | ((retry: () => void) => ReactNode);
  onFailed?(): void;
}

interface State {
  failed: boolean;
  of: unknown;
}

/** Wrap each card and row in this, so that one invalid record doesn't break the whole list. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { failed: false, of: this.props.of };

  static getDerivedStateFromError = () => ({ failed: true });

  static getDerivedStateFromProps = ({ of }: Props, state: State) => (of === state.of ? null : { failed: false, of });

  override componentDidCatch(error: Error) {
    KVLogger.logError(error);
    this.props.onFailed?.();
  }

  private readonly retry = () => this.setState({ failed: false });

  override render() {
    const { children, fallback } = this.props;
    if (!this.state.failed) return children;
    if (typeof fallback === 'function') return fallback(this.retry);
    return fallback === undefined ? <Notice onRetry={this.retry} /> : fallback;
  }
}

/** Doesn't use the theme, because the theme's provider may have failed. */
function Notice({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={styles.notice}>
      <Text style={styles.text}>This can’t be shown right now.</Text>
      <Pressable accessibilityRole="button" onPress={onRetry} style={styles.button}>
        <Text style={[styles.text, styles.label]}>Try again</Text>
      </Pressable>
    </View>
  );
}

/** Readable on light and dark backgrounds. */
const GREY = '#767676';

const styles = StyleSheet.create({
  notice: { padding: 16, alignItems: 'center', justifyContent: 'center' },
  button: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
  text: { color: GREY },
  label: { fontWeight: '600', textDecorationLine: 'underline' },
});

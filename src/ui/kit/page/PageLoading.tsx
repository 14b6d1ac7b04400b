import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { useTheme } from '@/ui/theme/useTheme';
import { NavigationHeaders } from '../NavigationHeaders';
import { Notice } from '../Notice';

interface Props {
  /** Heading of the error message, such as "This ask can’t be shown". */
  title: string;
  /** Why the page failed to load. Without it, the page is still loading. */
  trouble?: string;
  onRetry(): void;
  onBack(): void;
  /** Displays gray blocks in the shape of the page instead of the animation. */
  children?: ReactNode;
}

export function PageLoading({ title, trouble, onRetry, onBack, children }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      {trouble ? (
        <View role="alert">
          <Text role="heading" style={[TextStyles.h4, TextStyles.semiBold, styles.title]}>
            {title}
          </Text>
          <Notice text={trouble} onRetry={onRetry} />
        </View>
      ) : children ? (
        <View role="status" aria-label="Loading" style={styles.all}>
          {children}
        </View>
      ) : (
        <View role="status" aria-label="Loading">
          <LoaderAnimation />
        </View>
      )}
      <View style={styles.back}>{NavigationHeaders.backIcon(onBack)}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { textAlign: 'center' },
  all: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  back: { position: 'absolute', top: Constants.STATUS_BAR_HEIGHT, left: 0 },
});

import { render, screen } from '@testing-library/react-native';
import { Component, createRef } from 'react';
import { Text } from 'react-native';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext, type Theme } from '@/ui/theme/useTheme';
import { withTheme } from './withTheme';

class Badge extends Component<{ Theme?: Theme; label?: string }> {
  static defaultProps = { label: 'none' };
  static size = 7;
  override render() {
    return <Text>{`${this.props.label} ${this.props.Theme?.themeName}`}</Text>;
  }
}

test('passes the current theme to a class, and keeps its defaults, static members and ref', () => {
  const Themed = withTheme(Badge);
  const ref = createRef<Badge>();
  render(
    <ThemeContext value={{ Theme: buildTheme('dark') }}>
      <Themed ref={ref} />
    </ThemeContext>,
  );
  expect(screen.getByText('none dark')).toBeTruthy();
  expect(ref.current).toBeInstanceOf(Badge);
  expect({ ...Themed }).toMatchObject({ displayName: 'withTheme(Badge)', size: 7, defaultProps: { label: 'none' } });
});

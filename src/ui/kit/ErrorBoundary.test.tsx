import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ErrorBoundary } from './ErrorBoundary';

interface Row {
  title?: string;
}

const Card = ({ row }: { row: Row }) => <Text>{row.title!.toUpperCase()}</Text>;
const list = (rows: Row[]) =>
  rows.map((row, n) => (
    <ErrorBoundary key={n} of={row}>
      <Card row={row} />
    </ErrorBoundary>
  ));

test('hides only the failing card, and renders it again for a new record or on "Try again"', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const bad: Row = {};
  const view = render(<>{list([{ title: 'one' }, bad])}</>);
  expect(screen.getByText('ONE')).toBeTruthy();

  bad.title = 'two';
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('TWO')).toBeTruthy();

  view.rerender(<>{list([{}, { title: 'two' }])}</>);
  expect(screen.getByText('This can’t be shown right now.')).toBeTruthy();
  view.rerender(<>{list([{ title: 'new' }, { title: 'two' }])}</>);
  expect(screen.getByText('NEW')).toBeTruthy();
});

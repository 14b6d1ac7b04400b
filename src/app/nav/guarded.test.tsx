import { fireEvent, render, screen as shown } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { guarded } from './guarded';

test('catches the error of a screen, and lets the user retry or go back', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const authors: { of?: string[] } = {};
  const Book = guarded(
    Object.assign(() => <Text>by {authors.of!.join()}</Text>, { navigationOptions: { headerShown: false } }),
  ) as ComponentType<object>;
  const navigation = { isFocused: () => true, goBack: jest.fn() };
  const props = { navigation, route: { key: 'book', name: 'Book' } };
  render(
    <ThemeProvider>
      <View>
        <Text>below</Text>
        <Book {...props} />
      </View>
    </ThemeProvider>,
  );
  shown.getByText('below');
  fireEvent.press(shown.getByRole('button', { name: 'Back' }));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  authors.of = ['Ann'];
  fireEvent.press(shown.getByRole('button', { name: 'Try again' }));
  shown.getByText('by Ann');
});

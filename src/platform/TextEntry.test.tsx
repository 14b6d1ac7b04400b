import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { dialogs } from './dialogs';
import { TextEntry } from './TextEntry';

function Field() {
  const [text, setText] = useState('');
  return <TextEntry aria-label="Text" maxLength={50} value={text} onChangeText={setText} />;
}

test('tells the user that pasted text may have been cut off, but not that typed text has reached the limit', () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  render(<Field />);
  const write = (text: string) => fireEvent.changeText(screen.getByLabelText('Text'), text);
  write('x'.repeat(40));
  write('x'.repeat(50));
  expect(alert).not.toHaveBeenCalled();
  write('');
  write(`${'y'.repeat(47)}😀`);
  expect(alert).toHaveBeenCalledWith('', expect.stringContaining('Only 50 characters fit'));
});

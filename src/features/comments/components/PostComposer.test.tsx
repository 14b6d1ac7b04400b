import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { drafts } from '@/session/drafts';
import { useDraft } from '@/session/useDraft';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { PostComposer } from './PostComposer';
import { useRichText } from './richText/useRichText';

function Form() {
  const draft = useDraft('question');
  const richText = useRichText([], draft);
  return (
    <PostComposer label="Question" placeholder="" text={draft.text} onChangeText={draft.setText} richText={richText} />
  );
}

test('displays the text of a post that failed after the form was reopened', () => {
  render(
    <ThemeProvider>
      <Form />
    </ThemeProvider>,
  );
  const field = () => screen.getByLabelText('Question');
  act(() => drafts.save('question', { text: 'Who drives?' }));
  expect(field().props.value).toBe('Who drives?');
  fireEvent.changeText(field(), 'Who drives the van?');
  expect(field().props.value).toBe('Who drives the van?');
  expect(drafts.get('question')?.text).toBe('Who drives the van?');
  act(() => drafts.discard('question'));
});

import { fireEvent, render } from '@testing-library/react';
import { calendarFile } from './calendar.web';
import { withField } from './DateTimePicker.web';
import { fit } from './photos.web';
import { watchSuggestionKeys } from './suggestionKeys.web';
import { WebPage } from './WebPage';

test.each([
  [
    'keeps the middle for a wide crop',
    { width: 1000, height: 1000 },
    { width: 400, height: 200 },
    [0, 250, 1000, 500],
    [400, 200],
  ],
  [
    'doesn’t enlarge a small picture',
    { width: 100, height: 300 },
    { width: 400, height: 400 },
    [0, 100, 100, 100],
    [100, 100],
  ],
  ['only changes the size without a crop', { width: 3200, height: 1600 }, undefined, [0, 0, 3200, 1600], [1600, 800]],
])('%s', (_name, picture, crop, from, to) => {
  const result = fit(picture, crop);
  expect([Object.values(result.from), Object.values(result.to)]).toEqual([from, to]);
});

test('uses the local time zone for a chosen day or time', () => {
  const date = withField(new Date(2024, 0, 31, 9, 30), 'date', '2023-02-03');
  expect([date.getFullYear(), date.getMonth(), date.getDate(), date.getHours()]).toEqual([2023, 1, 3, 9]);
  expect(withField(date, 'date', '0024-02-03').getFullYear()).toBe(2024);
  expect(withField(date, 'time', '17:45').toTimeString().slice(0, 8)).toBe('17:45:00');
});

test.each([
  ['selects the suggestion', {}, 1],
  ['confirms composed text', { isComposing: true }, 0],
  ['confirms composed text in Safari', { keyCode: 229 }, 0],
])('handles the Return key while suggestions are open: it %s', (_name, event, times) => {
  const choose = jest.fn(() => true);
  const stop = watchSuggestionKeys({ move() {}, choose });
  const { container } = render(<input />);
  fireEvent.keyDown(container.firstElementChild!, { key: 'Enter', ...event });
  expect(choose).toHaveBeenCalledTimes(times);
  stop();
});

test('escapes line breaks in calendar files', () => {
  const start = new Date(Date.UTC(2024, 4, 31, 18, 0));
  const file = calendarFile({ title: 'Film; talk', start, end: start, notes: 'a\nEND:VEVENT' });
  expect(file).toContain('DTSTART:20240531T180000Z\r\n');
  expect(file).toContain('SUMMARY:Film\\; talk\r\nDESCRIPTION:a\\nEND:VEVENT\r\n');
});

test.each([
  ['https://videos.example/embed/1', 'allow-scripts allow-forms allow-popups allow-same-origin'],
  [`${location.origin}/page`, 'allow-scripts allow-forms allow-popups'], // Otherwise the page could read the session.
  // oxlint-disable-next-line no-script-url
  ['javascript:alert(1)//embed', undefined],
  ['http://videos.example/embed/1', undefined],
])('sandboxes a web page, and rejects unsafe URLs: %s', (uri, sandbox) => {
  const onError = jest.fn();
  const { container } = render(<WebPage uri={uri} onError={onError} />);
  expect(container.querySelector('iframe')?.getAttribute('sandbox')).toBe(sandbox);
  expect(onError).toHaveBeenCalledTimes(sandbox ? 0 : 1);
});

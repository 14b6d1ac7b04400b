/*
 * Fills the `forms` table with input fields, pickers and the page and progress ring that go with
 * them. Most entries are components that hold the entered values in `useState` and pass value and
 * setter down, so the fields can really be used. The values stay in that state and are gone when
 * the sample is unmounted.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { birthYears, GENDERS } from '@/features/people/components/personFacts';
import { PhoneField } from '@/features/people/components/PhoneField';
import { SmsConsent } from '@/features/people/components/SmsConsent';
import { Avatar } from '@/ui/kit/Avatar';
import { Button } from '@/ui/kit/Button';
import { ChoiceField } from '@/ui/kit/ChoiceField';
import { DateTimeSelector } from '@/ui/kit/DateTimeSelector';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { ProgressRing } from '@/ui/kit/ProgressRing';
import { Separator } from '@/ui/kit/Separator';
import { ZephrinPicker } from '@/ui/kit/ZephrinPicker';
import { Row } from '../Row';
import type { Samples } from '../Section';

/**
 * Counts down from 2010 for 60 entries, so the last one, at index 59, is 1951. Label and value
 * hold the same year, once as text and once as a number.
 */
const YEARS = Array.from({ length: 60 }, (_, index) => ({ label: String(2010 - index), value: 2010 - index }));

function Fields() {
  const [text, setText] = useState('ann@korvanta.example');
  // Only the Email field shows this state, and its `valid` follows the text as it is typed. The
  // other two get fixed values, which keep one empty and the other wrong.
  return (
    <>
      <FormField label="Email" value={text} onChangeText={setText} valid={text.includes('@')} />
      <FormField label="Full name" value="" placeholder="First and last name" onChangeText={setText} />
      <FormField label="Password" value="abc" secureTextEntry onChangeText={setText} error="At least 6 characters." />
    </>
  );
}

function Start() {
  // `setHours` returns a timestamp, not a Date, hence the outer `new Date`. The result is today at
  // 20:15 local time. Passing a function makes React compute it only for the first render.
  const [date, setDate] = useState(() => new Date(new Date().setHours(20, 15, 0, 0)));
  return <DateTimeSelector date={date} onChangeDate={setDate} />;
}

function Year() {
  const [open, setOpen] = useState(false);
  // Holds the label, not the number, and is undefined until a choice is made. A change without a
  // choice sets it back to undefined, and the button asks for a year again.
  const [year, setYear] = useState<string>();
  return (
    <>
      <Button text={year ? `Born in ${year}` : 'Choose a birth year'} onPress={() => setOpen(true)} />
      <ZephrinPicker
        isVisible={open}
        promptText="Birth year"
        data={YEARS}
        onHide={() => setOpen(false)}
        onValueChange={(choice) => setYear(choice?.label)}
      />
    </>
  );
}

function AboutSomebody() {
  // Starts with a value while the gender below starts with null, so one ChoiceField appears filled
  // and the other with its placeholder.
  const [year, setYear] = useState<number | null>(1990);
  const [gender, setGender] = useState<string | null>(null);
  const [phone, setPhone] = useState('555 0100');
  const [agreed, agree] = useState(true);
  return (
    <>
      <ChoiceField
        label="Birth year"
        placeholder="What year were you born?"
        choices={birthYears()}
        value={year}
        onChange={setYear}
      />
      <ChoiceField label="Gender" placeholder="Choose one" choices={GENDERS} value={gender} onChange={setGender} />
      <PhoneField value={phone} onChangeText={setPhone} />
      <SmsConsent value={agreed} onChange={agree} />
    </>
  );
}

export const forms: Samples = {
  'ChoiceField, PhoneField, SmsConsent': AboutSomebody,
  'ProgressRing: begun, half, full': () => (
    <Row>
      {[10, 50, 100].map((percent) => (
        <ProgressRing key={percent} label="Set-up" percent={percent} radius={36}>
          <Avatar user={{ _id: 'ann', firstName: 'Ann' }} size={54} />
        </ProgressRing>
      ))}
    </Row>
  ),
  // The wrapper's height of 240 keeps the page as small as a sample; the separator stands in the
  // place of a banner.
  FormPage: () => (
    <View style={{ height: 240 }}>
      <FormPage banner={<Separator />}>
        <FormField label="Name" value="Ann" onChangeText={() => {}} />
      </FormPage>
    </View>
  ),
  'FormField: right, empty, wrong': Fields,
  'DateTimeSelector (DateTimePicker, MonthCalendar)': Start,
  'ZephrinPicker (Wheel)': Year,
};

import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/ui/kit/Button';
import { DateTimeSelector } from '@/ui/kit/DateTimeSelector';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { Separator } from '@/ui/kit/Separator';
import { ZephrinPicker } from '@/ui/kit/ZephrinPicker';
import type { Samples } from '../Section';

const YEARS = Array.from({ length: 60 }, (_, index) => ({ label: String(2010 - index), value: 2010 - index }));

function Fields() {
  const [text, setText] = useState('ann@korvanta.example');
  return (
    <>
      <FormField label="Email" value={text} onChangeText={setText} valid={text.includes('@')} />
      <FormField label="Full name" value="" placeholder="First and last name" onChangeText={setText} />
      <FormField label="Password" value="abc" secureTextEntry onChangeText={setText} error="At least 6 characters." />
    </>
  );
}

function Start() {
  const [date, setDate] = useState(() => new Date(new Date().setHours(20, 15, 0, 0)));
  return <DateTimeSelector date={date} onChangeDate={setDate} />;
}

function Year() {
  const [open, setOpen] = useState(false);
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

export const forms: Samples = {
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

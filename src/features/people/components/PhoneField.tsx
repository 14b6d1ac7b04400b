import { FormField } from '@/ui/kit/FormField';
import { countryHint, isPhoneNumber } from './personFacts';

interface Props {
  value: string;
  onChangeText: (text: string) => void;
}

export const PhoneField = ({ value, onChangeText }: Props) => (
  <FormField
    label="Cell Phone"
    placeholder="Enter your cell phone"
    value={value}
    error={value && !isPhoneNumber(value) ? (countryHint(value) ?? 'Invalid phone number') : null}
    onChangeText={onChangeText}
    keyboardType="phone-pad"
    textContentType="telephoneNumber"
    autoComplete="tel"
  />
);

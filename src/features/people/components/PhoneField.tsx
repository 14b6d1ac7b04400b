import { checks } from '@/session/checks';
import { FormField } from '@/ui/kit/FormField';

interface Props {
  value: string;
  onChangeText: (text: string) => void;
}

export const PhoneField = ({ value, onChangeText }: Props) => (
  <FormField
    label="Cell Phone"
    placeholder="Enter your cell phone"
    value={value}
    error={value && !checks.isValidPhoneNumber(value) ? 'Invalid phone number' : null}
    onChangeText={onChangeText}
    keyboardType="phone-pad"
    textContentType="telephoneNumber"
    autoComplete="tel"
  />
);

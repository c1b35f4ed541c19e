import {Input} from '@lmco/dsgn-sstm/views';
import type {DetailField} from '@lmco/smodule-account-addresses';
import {cleanDetail, inputs} from '../form';
import {useAddressDetailsForm} from './form-context';

type Props = {
  readonly name: Exclude<DetailField, 'comments'>;
  readonly label: string;
  readonly onChangeText?: (text: string) => void;
  readonly accessibilityLabel?: string;
  readonly prefixTestID?: string;
};

export const DetailAddressesInputs = ({
  name,
  label,
  onChangeText,
  accessibilityLabel = label,
  prefixTestID,
}: Props) => {
  const {value, handleChange} = useAddressDetailsForm(name);
  return (
    <Input
      type="underline"
      size="m"
      label={label}
      // Controlled, so that characters that aren't allowed never appear.
      value={value ?? ''}
      onChangeText={typed => {
        const text = cleanDetail(name, typed);
        handleChange(text);
        onChangeText?.(text);
      }}
      maxLength={inputs[name].maxLength}
      estimatedLabelSize={{height: 24, width: inputs[name].width}}
      keyboardType="default"
      returnKeyType="done"
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={process.env.EXPO_OS === 'android' && value ? accessibilityLabel : undefined}
      prefixTestID={prefixTestID}
    />
  );
};

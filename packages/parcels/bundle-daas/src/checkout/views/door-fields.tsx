import {Input, InputRow} from '@lmco/dsgn-sstm/views';
import type {AddressDetails} from '@lmco/smodule-daas-select-address';
import {t} from '@lmco/smodule-daas-select-address';

const FIELDS = ['sflat', 'entrance', 'intercom', 'floor'] as const;
const MAX_LENGTH = 20;
/** The fields have space above their labels, which would separate them from the address. */
const LABEL_OFFSET = -10;

type Field = (typeof FIELDS)[number];
type Props = {
  readonly values: AddressDetails;
  readonly errors?: Partial<Record<Field, string>>;
  readonly onChange: (field: Field, value: string) => void;
  readonly testID: string;
};

/** Apartment, entrance, intercom and floor in one row. */
export const DoorFields = ({values, errors = {}, onChange, testID}: Props) => (
  <InputRow marginTop={LABEL_OFFSET} marginBottom={0} testID={testID}>
    {FIELDS.map(field => (
      <Input
        key={field}
        type="underline"
        size="m"
        label={t(`checkout.${field}`)}
        value={values[field] ?? ''}
        error={errors[field] !== undefined}
        helper={errors[field]}
        maxLength={MAX_LENGTH}
        onChangeText={text => onChange(field, text)}
        prefixTestID={`${testID}-${field}`}
      />
    ))}
  </InputRow>
);

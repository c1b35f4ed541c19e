import {Input, InputRow} from '@lmco/dsgn-sstm/views';
import type {AddressDetails} from '@lmco/smodule-daas-select-address';
import {t} from '@lmco/smodule-daas-select-address';

const FIELDS = ['sflat', 'entrance', 'intercom', 'floor'] as const;
const MAX_LENGTH = 20;
/** Fields have room above their labels: without it they would stand apart from the address. */
const LABEL_ROOM = -10;

type Field = (typeof FIELDS)[number];
type Props = {
  readonly values: AddressDetails;
  readonly mistakes?: Partial<Record<Field, string>>;
  readonly onChange: (field: Field, value: string) => void;
  readonly testID: string;
};

/** The way from the house to the door: four short fields in a row. */
export const DoorFields = ({values, mistakes = {}, onChange, testID}: Props) => (
  <InputRow marginTop={LABEL_ROOM} marginBottom={0} testID={testID}>
    {FIELDS.map(field => (
      <Input
        key={field}
        type="underline"
        size="m"
        label={t(`checkout.${field}`)}
        value={values[field] ?? ''}
        error={mistakes[field] !== undefined}
        helper={mistakes[field]}
        maxLength={MAX_LENGTH}
        onChangeText={text => onChange(field, text)}
        prefixTestID={`${testID}-${field}`}
      />
    ))}
  </InputRow>
);

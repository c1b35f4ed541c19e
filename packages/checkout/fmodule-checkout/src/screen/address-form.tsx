import {InputRow} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {DoorField} from './input-field';

const DOOR_FIELDS = [
  ['apartment', 'Apartment'],
  ['entrance', 'Entrance'],
  ['doorPhone', 'DoorPhone'],
  ['floor', 'Floor'],
] as const;
const SEAT_FIELDS = [
  ['stadiumSector', 'StadiumSector'],
  ['stadiumRow', 'StadiumRow'],
  ['stadiumSeat', 'StadiumSeat'],
] as const;

/** Removes the space above the labels of the fields, which would separate them from the address. */
const LABEL_OFFSET = -10;

type Props = {
  readonly testID: string;
  readonly formInstanceId: string;
  readonly isOrderForTheStadium: boolean;
};

/** Fields for the flat and the entrance, or for the seat in the stadium. */
export const AddressForm = memo(({testID, formInstanceId, isOrderForTheStadium}: Props) => {
  const fields = isOrderForTheStadium ? SEAT_FIELDS : DOOR_FIELDS;
  return (
    <InputRow testID={testID} marginTop={LABEL_OFFSET} marginBottom={0}>
      {fields.map(([fieldName, suffix], index) => (
        <DoorField
          key={fieldName}
          formInstanceId={formInstanceId}
          fieldName={fieldName}
          isLast={index === fields.length - 1}
          testID={combineTestID(testID, suffix)}
        />
      ))}
    </InputRow>
  );
});

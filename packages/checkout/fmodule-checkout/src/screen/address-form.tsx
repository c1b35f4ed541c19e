import {InputRow} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {DoorField} from './input-field';

const DOOR = [
  ['apartment', 'Apartment'],
  ['entrance', 'Entrance'],
  ['doorPhone', 'DoorPhone'],
  ['floor', 'Floor'],
] as const;
const SEAT = [
  ['stadiumSector', 'StadiumSector'],
  ['stadiumRow', 'StadiumRow'],
  ['stadiumSeat', 'StadiumSeat'],
] as const;

/** Removes the space above the labels of the fields, which would separate them from the address. */
const LABEL_ROOM = -10;

type Props = {
  readonly testID: string;
  readonly formInstanceId: string;
  readonly isOrderForTheStadium: boolean;
};

/** Fields for the flat and the entrance, or for the seat in the stadium. */
export const AddressForm = memo(({testID, formInstanceId, isOrderForTheStadium}: Props) => {
  const fields = isOrderForTheStadium ? SEAT : DOOR;
  return (
    <InputRow testID={testID} marginTop={LABEL_ROOM} marginBottom={0}>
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

import {LineControlRadio} from '@lmco/dsgn-sstm/views';
import {makePhoneForDisplay} from '@lmco/smodule-user-info';
import {memo} from 'react';
import {View} from 'react-native';
import type {Representative} from '../server';

type Props = {
  readonly representative: Representative;
  readonly isChecked: boolean;
  readonly onPress: (representative: Representative) => void;
};

/** A representative to choose. The phone tells two people with the same name apart. */
export const RepresentativeCard = memo<Props>(({representative, isChecked, onPress}) => {
  const {id, fullName, email, phone} = representative;
  return (
    <View>
      <LineControlRadio
        size="m"
        isChecked={isChecked}
        title={{text: fullName, style: isChecked ? 'semibold' : 'regular'}}
        subtitle={phone ? makePhoneForDisplay(phone) : email}
        onPress={() => onPress(representative)}
        prefixTestID={`Representative-${id}`}
      />
    </View>
  );
});

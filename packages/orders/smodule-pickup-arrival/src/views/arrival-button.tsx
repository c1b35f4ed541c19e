import type {Ref} from 'react';
import type {View} from 'react-native';
import {t} from '../texts';
import {HereIComeButton} from './here-i-come-button';
import {useIAmHereState} from './hooks';

type Props = {
  readonly ref?: Ref<View>;
  readonly shipmentNumber: string;
  readonly onPress: () => void;
};

/** Once the shop knows, the button says so for a minute. Whoever still waits then can call again. */
export const ArrivalButton = ({ref, shipmentNumber, onPress}: Props) => {
  const {isLoading, isAbleToPress} = useIAmHereState(shipmentNumber);
  return (
    <HereIComeButton
      {...(ref && {ref})}
      buttonState={t(isAbleToPress ? 'button.here' : 'button.told')}
      isLoading={isLoading}
      isDisabled={!isAbleToPress}
      onPress={onPress}
      testID="HereICome"
    />
  );
};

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

/**
 * Once the store knows, the button says so for a minute. A customer who is still waiting after that can press
 * it again.
 */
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

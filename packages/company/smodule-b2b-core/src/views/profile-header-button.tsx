import {IconNames} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {b2bCore} from '../ids';
import {msgs} from '../messages';
import {getProfileHeadeButtonProps} from '../profile-button';
import {useB2BCore} from './use-b2b-core';

type Props = {
  /** Opens the profile of a customer who has only one. */
  readonly onPress: () => void;
};

/** Shows whether the customer or a company pays. Customers with several profiles choose one after a press. */
export const ProfileHeaderButton = memo(({onPress}: Props) => {
  const {isPersonal, isCompaniesExist, accessibilityLabel} = getProfileHeadeButtonProps(useB2BCore());
  return (
    <ButtonRound
      icon={isPersonal ? IconNames.profilePerson24 : IconNames.paymentBusiness24}
      style="secondary"
      accessibilityLabel={accessibilityLabel}
      onPress={isCompaniesExist ? () => b2bCore.dispatch(msgs.tapProfileButton()) : onPress}
      prefixTestID="Profile"
    />
  );
});

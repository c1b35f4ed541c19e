import {useStyles} from '@lmco/core-theme';
import type {IconName} from '@lmco/dsgn-sstm';
import {Icon} from '@lmco/dsgn-sstm/views';
import type {Vertical} from '../tabs';

type TabbarIconProps = {readonly name: IconName; readonly color: string};

export const TabbarIcon = ({name, color}: TabbarIconProps) => <Icon name={name} color={color} />;

export const getMainTabIcon = (vertical: Vertical): IconName => {
  if (vertical === 'restaurant') return 'deliveryRestaurant24';
  return vertical === 'pharm' ? 'deliveryPharmacy24' : 'deliveryRetailer24';
};

type ProfileTabIconProps = {readonly isFocused: boolean; readonly isB2bProfile: boolean};

export const ProfileTabIcon = ({isFocused, isB2bProfile}: ProfileTabIconProps) => {
  const {text} = useStyles().theme.colors;
  return (
    <TabbarIcon
      name={isB2bProfile ? 'paymentBusiness24' : 'profilePerson24'}
      color={isFocused ? text.textPrimary : text.textTertiary}
    />
  );
};

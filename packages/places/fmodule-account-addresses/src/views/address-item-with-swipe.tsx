import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {SwipeToDelete} from '@lmco/dsgn-sstm/views';
import type {ListedAddress} from '@lmco/smodule-account-addresses';
import {combineTestID} from '@lmco/utils-views';
import type {PropsWithChildren} from 'react';
import {t} from '../texts';
import {getAddressTitle} from './address-item';

type Props = PropsWithChildren<{
  readonly address: ListedAddress;
  readonly onItemDelete: (id: string) => void;
  readonly isEnabled: boolean;
  readonly testID?: string;
}>;

export const AddressItemWithSwipe = ({address, onItemDelete, isEnabled, children, testID}: Props) => {
  const {surface} = useStyles().theme.colors;
  return (
    <SwipeToDelete
      itemKey={address.key}
      enabled={isEnabled}
      canBeDeletedBySwipe={false}
      button={{
        backgroundColor: surface.surfaceNegative,
        iconColor: surface.surfacePrimary,
        iconName: IconNames.cartDelete16,
      }}
      onDelete={() => address.id && onItemDelete(address.id)}
      accessibilityRole="button"
      accessibilityLabel={t('accessibility.delete', {address: getAddressTitle(address)})}
      testID={combineTestID(testID, 'DeleteButton')}
    >
      {children}
    </SwipeToDelete>
  );
};

import type {AccountAddressesMsg} from '@lmco/smodule-account-addresses';
import {makeDeleteAddress} from '@lmco/smodule-account-addresses';
import {useCallback} from 'react';

type AddressesModule = {readonly dispatch: (message: AccountAddressesMsg) => void};

/** Returns a function that deletes an address. The module asks the customer for confirmation. */
export const useDeleteAddress = (module: AddressesModule | undefined) =>
  useCallback((id: string) => module?.dispatch(makeDeleteAddress(id)), [module]);

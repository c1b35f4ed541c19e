import type {AccountAddressesMsg} from '@lmco/smodule-account-addresses';
import {makeDeleteAddress} from '@lmco/smodule-account-addresses';
import {useCallback} from 'react';

type Service = {readonly dispatch: (message: AccountAddressesMsg) => void};

/** Asks the service to delete an address; it asks the customer first. */
export const useDeleteAddress = (module: Service | undefined) =>
  useCallback((id: string) => module?.dispatch(makeDeleteAddress(id)), [module]);

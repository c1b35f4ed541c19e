import type {DetailField} from '@lmco/smodule-account-addresses';
import {useController} from '@lmco/smodule-form/views';
import {createContext, useContext} from 'react';
import type {AddressDetailsForm} from '../form';

export const AddressDetailsFormContext = createContext<AddressDetailsForm | null>(null);

/** Connects an input to a field of the form in the context. */
export const useAddressDetailsForm = (name: DetailField) => {
  const form = useContext(AddressDetailsFormContext);
  if (!form) throw new Error('The field must be inside a form for address details');
  return useController<string | null>(form, [name]);
};

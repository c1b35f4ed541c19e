import {hasDebt} from '../state';
import {useDebt} from './use-debt';

/** Whether the customer owes something; with a number, whether it is for that shipment. */
export const useHasDebt = (shipmentNumber?: string): boolean => hasDebt(useDebt(), shipmentNumber);

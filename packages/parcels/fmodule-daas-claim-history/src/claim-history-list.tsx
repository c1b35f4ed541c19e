import {ClaimsHistoryWidget} from '@lmco/fmodule-claims-history/views';
import {FROM_ORDER_HISTORY} from '@lmco/smodule-daas-select-address';

/** The parcels, as a tab of all that the customer has ordered. */
export const ClaimHistoryList = () => <ClaimsHistoryWidget pageSource={FROM_ORDER_HISTORY} />;

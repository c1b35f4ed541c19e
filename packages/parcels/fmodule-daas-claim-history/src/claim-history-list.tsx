import {ClaimsHistoryWidget} from '@lmco/fmodule-claims-history/views';
import {FROM_ORDER_HISTORY} from '@lmco/smodule-daas-select-address';

/** The order history's tab with the claims. */
export const ClaimHistoryList = () => <ClaimsHistoryWidget pageSource={FROM_ORDER_HISTORY} />;

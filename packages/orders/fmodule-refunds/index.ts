export {definitionId, REFUND_DETAILS_SCREEN, REFUNDS_LIST_SCREEN} from './src/ids';
export {openRefunds} from './src/open';

export {isProductCentricFilter} from '@lmco/smodule-stores';
export type {JobFlags} from './src/ids';
export {definitionId, PRODUCT_CENTRIC_JOB_SCREEN} from './src/ids';

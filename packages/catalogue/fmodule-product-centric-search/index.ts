export {definitionId, PRODUCT_CENTRIC_SEARCH_SCREEN} from './src/ids';
export {openProductCentricSearch, openSearchFromCategory} from './src/openers';

export {makeSharedBmplSnackbar, publicBmplSnackbarApi} from './src/api';
export {getBmplDiscountText} from './src/discount-text';
export {instanceModuleId} from './src/ids';

export {cartBottomSheetInstanceId, cartBottomSheetPublicApi, getIsCartAvailable} from './src/api';

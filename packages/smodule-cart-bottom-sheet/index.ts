export {cartBottomSheetInstanceId, cartBottomSheetPublicApi} from './src/api';

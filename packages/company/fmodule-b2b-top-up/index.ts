export {B2B_TOP_UP_BALANCE_SCREENS} from './src/ids';

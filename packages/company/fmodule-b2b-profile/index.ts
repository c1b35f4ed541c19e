export {B2B_PROFILE_SCREENS} from './src/ids';

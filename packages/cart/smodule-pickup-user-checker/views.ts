export {PickupUserChecker} from './src/views/pickup-user-checker';

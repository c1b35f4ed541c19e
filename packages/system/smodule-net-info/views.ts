export {ConnectionNotification} from './src/views/connection-notification';
export {NoInternetPage} from './src/views/no-internet-page';
export {useIsInternetReachable} from './src/views/use-is-internet-reachable';

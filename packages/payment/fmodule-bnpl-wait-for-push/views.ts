export {BNPLWebViewScreen, NotConnectedBNPLWebViewScreen} from './src/bnpl/bnpl-web-view-screen';
export {moduleDefinition} from './src/bnpl/module';
export {bnplInitHandler, bnplUpdateHandler} from './src/bnpl/update';
export {BNPLWaitForPushModal} from './src/wait/wait-for-push-modal';

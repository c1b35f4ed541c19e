export {moduleDefinition} from './src/module';
export {screenSelector} from './src/selector';
export {initHandler, updateHandler} from './src/update';
export {NotConnectedThreeDSecureScreen, ThreeDSecureScreen} from './src/views/three-d-secure-screen';

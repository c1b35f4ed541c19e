export {CodePushView} from './src/views/code-push-view';

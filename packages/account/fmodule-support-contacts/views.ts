export {ConnectedSupportBlock} from './src/views/support-block';

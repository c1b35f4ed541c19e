export {ReplacementButton} from './src/views/replacement-button';

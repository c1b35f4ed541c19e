export {useControls} from './src/views/use-controls';

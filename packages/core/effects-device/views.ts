export {useKeyboardHeight} from './src/views/use-keyboard-height';

export {AlcoNote} from './src/views/alco-note';
export {PrimeNote} from './src/views/prime-note';

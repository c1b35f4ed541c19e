export {InitialScreen} from './src/views/initial-screen';

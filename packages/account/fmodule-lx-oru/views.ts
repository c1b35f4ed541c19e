export {LxOruEntryPointView} from './src/views/entry-point';
export {LxOru} from './src/views/tiles';

export type {CoreModule} from './src/core-module';
export {coreModule} from './src/core-module';

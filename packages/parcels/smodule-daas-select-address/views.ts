export {moduleDefinition} from './src/module';

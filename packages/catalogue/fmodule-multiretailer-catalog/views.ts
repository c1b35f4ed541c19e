export {moduleDefinition} from './src/catalog/module';

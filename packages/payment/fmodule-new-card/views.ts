export {moduleDefinition} from './src/module';
export {NewCardAddingScreen, NewCardAddingScreenConnected} from './src/views/new-card-adding-screen';

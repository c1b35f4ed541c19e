export {moduleDefinition} from './src/module';
export {NewCardAddingScreen, NewCardAddingScreenConnected, t} from './src/views/new-card-adding-screen';

export {CardCreationForm} from './src/views/card-creation-form';
export {CardTypeField} from './src/views/card-type-field';
export {CardFormFootnote, FootnoteImages} from './src/views/footnote';
export {NewCardCreationScreen, NotConnectedNewCardCreationScreen} from './src/views/new-card-creation-screen';

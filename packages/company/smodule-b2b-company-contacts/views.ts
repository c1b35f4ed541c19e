export {CreateContactsForm} from './src/views/create-contacts-form';

export {publicB2BCompanyContactsApi, spawnB2BCompanyContactsModule} from './src/api';
export type {ContactsResult} from './src/messages';
export type {ContactType} from './src/server';

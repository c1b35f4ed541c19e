export type {Auth} from './src/auth';
export {createAuth, createZerpAuthService, getAuth, watchLeftSessions} from './src/auth';
export {
  createForceLogoutUseCase,
  createLogoutContainer,
  createLogoutUseCase,
  logoutMutationKey,
} from './src/logout';
export {
  ACCESS_TOKEN_KEY,
  createXamarinPreferencesMigration,
  migration,
  XAMARIN_APP_PREFERENCES_NAME,
} from './src/migration';
export {makeXamarinMigration} from './src/migration-step';
export type {SessionRecord} from './src/server';
export {checkAccessToken, createInvalidateCurrentSession} from './src/server';

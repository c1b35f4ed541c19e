import {Config} from '@lmco/core-config';
import {ErrorMonitor} from '@lmco/smodule-monitoring';

/**
 * Startup step that runs before the first request, so that this is already sent with the customer's token.
 */
export const makeXamarinMigration = () => ({
  id: 'earlier-app',
  run: (resolve: () => void): void => {
    if (!Config.PREVIOUS_APP_ID) {
      resolve();
      return;
    }
    // If the token can't be taken over now, the next start tries again.
    import('./migration')
      .then(({migrateSession}) => migrateSession())
      .catch(ErrorMonitor.captureException)
      .then(resolve);
  },
});

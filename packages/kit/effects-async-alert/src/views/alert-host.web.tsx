import {makeLateComponentHook, useSignal} from '@lmco/core-runtime/views';
import {closeAlert, openAlerts} from '../open-alerts';

const useDialog = makeLateComponentHook(async () => (await import('./alert-dialog.web')).AlertDialog);

/** Shows the alerts of the app one after another. */
export const AlertHost = () => {
  const [alert] = useSignal(openAlerts).state;
  const AlertDialog = useDialog(alert !== undefined);
  // The key makes each alert a new dialog, which takes the focus again.
  return alert && AlertDialog ? (
    <AlertDialog key={alert.id} alert={alert} onClose={() => closeAlert(alert)} />
  ) : null;
};

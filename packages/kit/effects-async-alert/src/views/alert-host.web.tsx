import {useSignal} from '@lmco/core-runtime/views';
import {closeAlert, openAlerts} from '../open-alerts';
import {AlertDialog} from './alert-dialog.web';

/** Shows the alerts of the app one after another. */
export const AlertHost = () => {
  const [alert] = useSignal(openAlerts).state;
  // Each is a dialog of its own, which takes the focus anew.
  return alert ? <AlertDialog key={alert.id} alert={alert} onClose={() => closeAlert(alert)} /> : null;
};

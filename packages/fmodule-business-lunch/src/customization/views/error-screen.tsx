/*
 * Shows the failure of the combo customization in the error view shared by the combos, with this
 * module's own texts, and ties its reload and close actions to the module's messages.
 */
import {useDispatch} from '@lmco/core-runtime/views';
import {ComboError} from '../../shared/views/combo-error';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

export const ErrorScreen = ({dispatch}: {readonly dispatch: (message: Msg) => void}) => {
  const handle = useDispatch(dispatch);
  return (
    <ComboError
      title={t('errorScreen.title')}
      subtitle={t('errorScreen.subtitle')}
      button={t('errorScreen.button')}
      onReload={handle(msgs.reload())}
      onClose={handle(msgs.backPress())}
      testID="ComboCustomizationError"
    />
  );
};

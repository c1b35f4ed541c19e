import {useSignal} from '@lmco/core-runtime/views';
import {useState} from 'react';
import {spawnModule} from '../bridges';
import {msgs} from '../messages';

/** For views that aren't connected to the model. */
export const useDeprecatedDolyameInstallmentModel = () => {
  const [[, handle]] = useState(spawnModule);
  const {state} = useSignal(handle.state);
  return {state, msgs, dispatch: handle.dispatch};
};

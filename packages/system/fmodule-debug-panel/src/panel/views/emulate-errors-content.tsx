import type {BoundModel} from '@lmco/core-models/views';
import {t} from '../../tool-texts';
import type {DebugPanelAction, InitError, State} from '../model';
import {EInitError, initError} from '../model';
import {EmulateErrorOption} from './debug-option';

const errors: readonly (InitError & {readonly name: string})[] = [
  {type: EInitError.NativeCrash, name: t('emulateErrors.nativeCrash'), errorMessage: 'Debug native crash'},
  {type: EInitError.AppCrash, name: t('emulateErrors.appCrash'), errorMessage: 'Debug app crash'},
  {type: EInitError.AppNonFatal, name: t('emulateErrors.appNonFatal'), errorMessage: 'Debug non-fatal error'},
];

export const EmulateErrorsContent = ({dispatch}: BoundModel<State, DebugPanelAction>) =>
  errors.map(error => (
    <EmulateErrorOption
      key={error.type}
      {...error}
      onPress={(type, errorMessage) => dispatch(initError({type, errorMessage}))}
    />
  ));

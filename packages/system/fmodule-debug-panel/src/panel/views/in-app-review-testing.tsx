import type {BoundModel} from '@lmco/core-models/views';
import {t} from '../../tool-texts';
import type {DebugPanelAction, State} from '../model';
import {toggleInAppReviewStub} from '../model';
import {DebugSwitch} from './debug-option';

export const InAppReviewTesting = ({state, dispatch}: BoundModel<State, DebugPanelAction>) => (
  <DebugSwitch
    optionName={t('inAppReviewTesting.showStub')}
    isOn={state.data.isInAppReviewStubActive}
    onChange={isOn => dispatch(toggleInAppReviewStub(isOn))}
  />
);

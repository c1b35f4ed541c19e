import {useSignal} from '@lmco/core-runtime/views';
import {useState} from 'react';
import {CrownsInfoModule} from '../info';
import {CrownsStatusModule} from '../status-module';
import type {CrownsStatusState} from '../status-state';

export const useCrownsStatusModule = (): readonly [CrownsStatusState, CrownsStatusModule] => {
  const [module] = useState(() => CrownsStatusModule.shared);
  return [useSignal(module.state).state, module];
};

export const useCrownsModule = () => {
  const [module] = useState(() => CrownsInfoModule.shared);
  const {state} = useSignal(module.state);
  const {state: isModalVisible} = useSignal(module.isModalVisible);
  return {state, isModalVisible, module};
};

import {getAppState} from '@lmco/core-device';
import {regEffect} from '@lmco/core-runtime';
import {IS_E2E_ENABLED, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {effects} from './ids';
import {getService} from './service';

regEffect(effects['start-feedback'], ({data}) => {
  if (process.env.EXPO_OS === 'ios' && getAppState() !== 'active') return;
  if (publicFeatureFlagsApi.getFeatureState(IS_E2E_ENABLED).first.enabled) return;
  getService().start(data);
});

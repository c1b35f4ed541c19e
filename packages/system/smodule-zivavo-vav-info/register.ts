import {regModuleDefinition, stateProvider} from '@lmco/core-runtime';
import {getImageHeaders} from '@lmco/smodule-http';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {setImageHelpers} from '@lmco/utils-images';
import {zivavoVavInfo} from './src/api';
import {msgs} from './src/messages';
import {moduleDefinition} from './src/module';

regModuleDefinition(moduleDefinition);

setImageHelpers({
  getMode: () => zivavoVavInfo.read(stateProvider),
  countFailure: url => zivavoVavInfo.dispatch(msgs.updateCounter({url})),
  getHeaders: getImageHeaders,
  report: ErrorMonitor.captureMessage,
});

import {NativePackagesPlatform} from '@lmco/core-device';
import {makeErrRes, makeSucRes, regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {BugReporterScreenName, effects, MAX_MEDIA_LIMIT, msgs} from './messages';
import {moduleDefinition} from './module';
import {sendReport} from './send-report';

regModuleDefinition(moduleDefinition);

registerScreens('RootStack', {
  name: BugReporterScreenName,
  load: async () => {
    const [{BugReporterScreen}] = await Promise.all([
      import('./views/bug-reporter-screen'),
      NativePackagesPlatform.mediaPickerModule?.module.preload?.(),
    ]);
    return BugReporterScreen;
  },
  options: {title: 'Отчёт о проблеме'},
});

regEffect(effects.launchMediaPicker, (_effect, dispatch) =>
  NativePackagesPlatform.mediaPickerModule?.module
    .pick({mediaType: 'mixed', selectionLimit: MAX_MEDIA_LIMIT}, media => dispatch(msgs.mediaPicked(media)))
    .catch(() => dispatch(msgs.pickingFailed())),
);

regEffect(effects.sendReport, ({data: {report, media}}, dispatch) =>
  sendReport(report, media).then(
    () => dispatch(msgs.formSubmitted(makeSucRes(undefined))),
    error => dispatch(msgs.formSubmitted(makeErrRes(error))),
  ),
);

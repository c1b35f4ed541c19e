import {useAtom} from '@lmco/core-models/views';
import {isRecordingActions} from '../../bug-reporter/actions-recording';
import {t} from '../../tool-texts';
import {DebugOption} from './debug-option';

export type CommonContentProps = {
  readonly isAnalyticsTrackingEnabled: boolean;
  readonly onPressEventTracking: () => void;
  readonly isBugReporterEnabled: boolean;
  readonly onPressOpenBugReporter: () => void;
};

export const CommonContent = ({
  isAnalyticsTrackingEnabled,
  onPressEventTracking,
  isBugReporterEnabled,
  onPressOpenBugReporter,
}: CommonContentProps) => {
  const [isRecording] = useAtom(isRecordingActions);
  return (
    <>
      {isBugReporterEnabled ? (
        <DebugOption isHighlight optionName={t('reportAboutProblem')} onPress={onPressOpenBugReporter} />
      ) : null}
      <DebugOption
        optionName={
          isRecording ? 'Остановить запись действий пользователя' : 'Начать запись действий пользователя'
        }
        onPress={() => isRecordingActions.swap(isOn => !isOn)}
      />
      {isAnalyticsTrackingEnabled ? (
        <DebugOption optionName={t('analyticsEvents')} onPress={onPressEventTracking} />
      ) : null}
    </>
  );
};

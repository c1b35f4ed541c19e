import type {BoundModel} from '@lmco/core-models/views';
import {useAtom} from '@lmco/core-models/views';
import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useTranslation} from '@lmco/core-translation/views';
import {Icon} from '@lmco/dsgn-sstm/views';
import {instanceModuleId as eventsModuleId} from '../../events/ids';
import {isFrameRateShown} from '../../performance/shown';
import {t} from '../../tool-texts';
import type {DebugContent} from '../contents';
import {debugContentMap, EDebugContent} from '../contents';
import type {DebugPanelAction, State} from '../model';
import {
  floatingButtonVisibilityChanged,
  openBugReporter,
  selectContent,
  toggleEventTracking,
  toggleWarningOverlay,
} from '../model';
import {CommonContent} from './common-content';
import {DebugOption, DebugSwitch} from './debug-option';

const isTrackingEnabled = createMemo(
  () => stateProvider.getStateForId(eventsModuleId)?.get().data.isEventTrackingEnabled ?? false,
);

const pages = (Object.keys(debugContentMap) as DebugContent[]).filter(page => page !== EDebugContent.MAIN);

export const OptionsContent = ({state: {data}, dispatch}: BoundModel<State, DebugPanelAction>) => {
  const translate = useTranslation();
  const {state: isAnalyticsTrackingEnabled} = useSignal(isTrackingEnabled);
  const [isFrameRateOn] = useAtom(isFrameRateShown);
  return (
    <>
      <CommonContent
        isBugReporterEnabled
        onPressOpenBugReporter={() => dispatch(openBugReporter())}
        isAnalyticsTrackingEnabled={isAnalyticsTrackingEnabled}
        onPressEventTracking={() => dispatch(toggleEventTracking())}
      />
      {pages.map(page => (
        <DebugOption
          key={page}
          optionName={translate(debugContentMap[page].title)}
          onPress={() => dispatch(selectContent(page))}
        >
          <Icon name="chevronsChevronRight16" size={16} />
        </DebugOption>
      ))}
      <DebugSwitch
        optionName={t('floatingButton')}
        isOn={data.isFloatingButtonVisible}
        onChange={isOn => dispatch(floatingButtonVisibilityChanged(isOn))}
      />
      <DebugSwitch optionName={t('frameRate')} isOn={isFrameRateOn} onChange={isFrameRateShown.reset} />
      <DebugSwitch
        optionName={t('warningOverlay')}
        isOn={data.isWarningOverlayIgnored}
        onChange={isOn => dispatch(toggleWarningOverlay(isOn))}
      />
    </>
  );
};

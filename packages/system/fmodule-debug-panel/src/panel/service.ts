import type {Chanel} from '@lmco/core-models';
import {readonlyChanel} from '@lmco/core-models';
import type {NavigationService, NoParams} from '@lmco/smodule-navigation';
import type {DebugPanelRepository} from './repository';

export const EDebugPanelMode = {Production: 'production', Staging: 'staging', Debug: 'debug'} as const;
export type DebugPanelMode = (typeof EDebugPanelMode)[keyof typeof EDebugPanelMode];

export const DEBUG_PANEL_SCREEN = 'DebugPanelScreen';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [DEBUG_PANEL_SCREEN]: NoParams;
  }
}

declare module '@lmco/utils-views' {
  interface DebugPanelService {
    readonly floatingButtonVisible: Chanel<boolean>;
    readonly getMode: () => DebugPanelMode;
    /** For the feature that asks for a review of the app. */
    readonly getInAppReviewStubState: () => boolean;
  }
}

export const createDebugPanelService = ({
  debugPanelRepository,
  navigationService,
  isStage,
}: {
  readonly debugPanelRepository: DebugPanelRepository;
  readonly navigationService: Pick<NavigationService, 'navigate'>;
  readonly isStage: boolean;
}) => ({
  floatingButtonVisible: debugPanelRepository.floatingButtonVisible,
  openDebugPanel: (): void => navigationService.navigate({name: DEBUG_PANEL_SCREEN, params: {}}),
  getMode: (): DebugPanelMode => (isStage ? EDebugPanelMode.Staging : EDebugPanelMode.Production),
  getInAppReviewStubState: readonlyChanel(debugPanelRepository.isShowInAppReviewStub),
});

import type {Chanel} from '@lmco/core-models';
import {chanel, publishChanel} from '@lmco/core-models';

export type CreatePersistedChanel = (
  address: {readonly key: string},
  initial: boolean,
) => Promise<Chanel<boolean>>;

export type DebugPanelRepository = {
  /** Outlives the app; the two others start anew with it. */
  readonly floatingButtonVisible: Chanel<boolean>;
  readonly isShowInAppReviewStub: Chanel<boolean>;
  /** Whether the framework keeps its warnings off the screen. */
  readonly warningOverlayIgnored: Chanel<boolean>;
};

export const createDebugPanelRepository = async ({
  createPersistedChanel,
}: {
  readonly createPersistedChanel: CreatePersistedChanel;
}): Promise<DebugPanelRepository> => ({
  floatingButtonVisible: publishChanel(
    await createPersistedChanel({key: 'debugPanelFloatingButtonVisible'}, false),
  ),
  isShowInAppReviewStub: chanel(false),
  warningOverlayIgnored: chanel(false),
});

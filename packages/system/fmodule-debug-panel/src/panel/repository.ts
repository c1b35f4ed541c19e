import type {Chanel} from '@lmco/core-models';
import {chanel, publishChanel} from '@lmco/core-models';

export type CreatePersistedChanel = (
  address: {readonly key: string},
  initial: boolean,
) => Promise<Chanel<boolean>>;

export type DebugPanelRepository = {
  /** Stored on the device. The other two are reset when the app restarts. */
  readonly floatingButtonVisible: Chanel<boolean>;
  readonly isShowInAppReviewStub: Chanel<boolean>;
  /** Whether React Native's warnings are hidden. */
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

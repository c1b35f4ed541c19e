import type {ModuleId} from '@lmco/core-runtime';
import {BaseModule, makeAnswerEffect, makeDispatchEffect} from '@lmco/core-runtime';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import type {TutorialFlags} from './ids';
import {AUXILIARY_BIOMETRY_SCREENS} from './ids';

export class BiometryTutorialScreenModule extends BaseModule<TutorialFlags> {
  static override readonly moduleName = 'biometry-tutorial';

  override readonly state = this.createSignal(this.flags);

  handlePressMainButton(): void {
    this.processFx([makeAnswerEffect(undefined, this.flags.mainActionInvoker)]);
  }

  handlePressSecondaryButton(): void {
    const {variant, secondaryActionInvoker} = this.flags;
    if (variant === 'default_pickup_unavailable') return;
    this.processFx([makeAnswerEffect(undefined, secondaryActionInvoker)]);
  }

  close(): void {
    this.processFx([makeCloseScreenEffect(AUXILIARY_BIOMETRY_SCREENS.TUTORIAL_SCREEN)]);
  }
}

export const biometryTutorialScreenModuleApi = {
  close: (instanceId: ModuleId<unknown>) => makeDispatchEffect({type: 'close'}, instanceId),
};

import type {Invoker} from '@lmco/core-runtime';
import {BaseModule, makeAnswerEffect, sharedOf, untrack} from '@lmco/core-runtime';

export const CONTROLLER_ID = 'fmodule-processing-modal';

/**
 * The order is still being completed; it is placed, and the bar runs to its end; the customer sees that it is placed.
 */
export type FlowStep = 'processing' | 'finishing' | 'success';

export type ModalStatus = {readonly isVisible: boolean};
export type SuccessFlow = {
  /** Hears that the customer has seen it. */
  readonly invoker?: Invoker<unknown> | undefined;
};

type State = {readonly isVisible: boolean; readonly flowStep: FlowStep};

const HIDDEN: State = {isVisible: false, flowStep: 'processing'};

/** What the customer sees while an order is completed. The checkout steers it, and it steers nothing. */
export class CheckoutProcessingModalController extends BaseModule {
  static get shared(): CheckoutProcessingModalController {
    return sharedOf(CheckoutProcessingModalController);
  }

  override readonly state = this.createSignal(HIDDEN);
  private invoker: SuccessFlow['invoker'];

  constructor() {
    super(undefined, CONTROLLER_ID);
  }

  setModalVisibleStatus({isVisible}: ModalStatus): void {
    if (untrack(this.state).isVisible === isVisible) return;
    this.invoker = undefined;
    this.state.set({...HIDDEN, isVisible});
  }

  startSuccessFlow({invoker}: SuccessFlow = {}): void {
    const {isVisible, flowStep} = untrack(this.state);
    if (flowStep !== 'processing') return;
    this.invoker = invoker;
    if (isVisible) this.state.set({isVisible, flowStep: 'finishing'});
    else this.handleSuccessShown();
  }

  /** The bar is full. */
  readonly handleBarFinished = (): void => {
    const {isVisible, flowStep} = untrack(this.state);
    if (flowStep === 'finishing') this.state.set({isVisible, flowStep: 'success'});
  };

  /** The check mark has been there long enough to be seen. */
  readonly handleSuccessShown = (): void => {
    const {invoker} = this;
    this.invoker = undefined;
    if (invoker) this.processFx([makeAnswerEffect(undefined, invoker)]);
  };
}

import type {Invoker} from '@lmco/core-runtime';
import {BaseModule, getSharedInstance, makeAnswerEffect, untrack} from '@lmco/core-runtime';

export const CONTROLLER_ID = 'fmodule-processing-modal';

/**
 * `processing`: the order is being placed. `finishing`: it is placed, and the progress bar runs to its end.
 * `success`: the customer sees that it is placed.
 */
export type FlowStep = 'processing' | 'finishing' | 'success';

export type ModalStatus = {readonly isVisible: boolean};
export type SuccessFlow = {
  /** Receives a message when the customer has seen the result. */
  readonly invoker?: Invoker<unknown> | undefined;
};

type State = {readonly isVisible: boolean; readonly flowStep: FlowStep};

const HIDDEN: State = {isVisible: false, flowStep: 'processing'};

/**
 * Controls what the customer sees while an order is being placed. The checkout controls this module, not the
 * other way round.
 */
export class CheckoutProcessingModalController extends BaseModule {
  static get shared(): CheckoutProcessingModalController {
    return getSharedInstance(CheckoutProcessingModalController);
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

  /** The progress bar is full. */
  readonly handleBarFinished = (): void => {
    const {isVisible, flowStep} = untrack(this.state);
    if (flowStep === 'finishing') this.state.set({isVisible, flowStep: 'success'});
  };

  /** The check mark was visible for long enough. */
  readonly handleSuccessShown = (): void => {
    const {invoker} = this;
    this.invoker = undefined;
    if (invoker) this.processFx([makeAnswerEffect(undefined, invoker)]);
  };
}

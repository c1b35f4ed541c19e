import type {Effects, Invoker} from '@lmco/core-runtime';
import {hereIComeButtonClicked} from './analytics';
import {hereICome} from './ids';
import {
  makeAddSubscriberMsg,
  makeNavigateToChooseHowToTakeOrderMsg,
  makeRemoveSubscriberMsg,
  makeStartHereIComeMsg,
} from './messages';
import type {ArrivalUpdate, ArrivedShipment, SubscriptionKind} from './state';

type ArrivalPress = {
  readonly shipment: ArrivedShipment;
  readonly orderNumber: string | undefined;
  readonly isDriveIn: boolean;
  /** Where the button is. */
  readonly source: string | undefined;
};

export const publicHereIComeApi = {
  addSubscriber: (type: SubscriptionKind, invoker: Invoker<ArrivalUpdate>): Effects =>
    hereICome.send(makeAddSubscriberMsg({type, invoker})),
  removeSubscriber: (type: SubscriptionKind, moduleId: string): Effects =>
    hereICome.send(makeRemoveSubscriberMsg({type, moduleId})),
  /**
   * Handles a press on the button. If the order is brought to the car, the customer first has to describe it.
   */
  arrive: ({shipment, orderNumber, isDriveIn, source}: ArrivalPress): Effects => [
    hereICome.wake((isDriveIn ? makeNavigateToChooseHowToTakeOrderMsg : makeStartHereIComeMsg)(shipment)),
    hereIComeButtonClicked({orderNumber, shipmentNumber: shipment.shipmentNumber, source}),
  ],
};

/** Spawns the module, or returns the running instance. */
export const spawnHereIComeModule = hereICome.spawn;

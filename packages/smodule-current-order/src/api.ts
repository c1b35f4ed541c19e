import {genModuleId, m, makeDispatchEffect} from '@lmco/core-runtime';

type Subscriber = {readonly moduleId: string; readonly resultMsg: string};

const msgs = m.messages({
  SUBSCRIBE_ORDER: m.payload<Subscriber>(),
  SUBSCRIBE_SHIPMENT: m.payload<Subscriber>(),
});

// Awaits its feature: the cart engine with the order that is being put together. Until it runs nothing changes there.
export const instId = genModuleId('current_order', 'current_order');

export const publicApi = {
  subscribeOrder: (moduleId: string, resultMsg: string) =>
    makeDispatchEffect(msgs.SUBSCRIBE_ORDER({moduleId, resultMsg}), instId),
  subscribeShipment: (moduleId: string, resultMsg: string) =>
    makeDispatchEffect(msgs.SUBSCRIBE_SHIPMENT({moduleId, resultMsg}), instId),
};
